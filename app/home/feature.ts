import { chunk, noParams } from "../runtime/pages";

const landing = chunk(() => import("./Home_Native"), { "Kalto_Mobile.Home_Native": noParams }, "shell");

const others = chunk(() => import("./pages"), {
  "Kalto_Mobile.Apps": noParams,
  "Kalto_Mobile.Home_Search": noParams,
  "Kalto_Mobile.Notifications_Inbox": noParams,
});

export const pages = { ...landing, ...others };
