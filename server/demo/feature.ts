import type { Feature } from "../feature";
import { demo } from "./pages";

export const feature = {
  routes: { demo: (server) => (server.settings.Demo ? demo(server) : undefined) },
} satisfies Feature;
