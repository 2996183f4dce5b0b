import { chunk, noParams } from "../runtime/pages";

export const pages = chunk(() => import("./pages"), { "Kalto_Mobile.Login": noParams }, "shell");
