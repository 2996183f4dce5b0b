/*
 * Registers three pages by name, title and layout, each with content that renders nothing; the one
 * for notifications also names a bar.
 */
import { page } from "../runtime/pages";

page("Kalto_Mobile.Apps", {
  title: ["Uygulamalar", "Applications"],
  layout: "BottomBar_AppsArea",
  content: () => null,
});
page("Kalto_Mobile.Home_Search", {
  title: ["Genel arama", "Home search"],
  layout: "BottomBar_HomeArea",
  content: () => null,
});
page("Kalto_Mobile.Notifications_Inbox", {
  title: ["Bildirimler", "Notifications"],
  layout: "Notifications",
  bar: "Notifications",
  content: () => null,
});
