/**
 * The app's layouts. A page names one, and that alone decides what surrounds its content. Most of
 * them look alike; they are kept apart because each stands for an area of the app that may change
 * as one.
 */
export const layouts = {
  FullPage: {},
  FullPage_Header: { header: true },
  FullPage_Version: { scroll: true },
  LandingPage: { top: "landing", bar: "Home", scroll: true },
  Notifications: { header: true },
  Assistant: { header: true, scroll: true },
  PopOver: { popup: true, header: true },
  PopOver_NoHeader: { popup: true },
  BottomBar_HomeArea: { header: true, scroll: true, bar: "none" },
  BottomBar_ItemView: { header: true, scroll: true, bar: "none" },
  BottomBar_JobPostings: { scroll: true, bar: "Apps" },
  BottomBar_AppsArea: { header: true, scroll: true, bar: "Apps" },
  BottomBar_PeopleSearch: { header: true, bar: "People" },
  BottomBar_LeaveShuttle: { scroll: true, bar: "Apps" },
  BottomBar_Documents: { scroll: true, bar: "Apps" },
  BottomBar_NoScroll: { header: true, bar: "Apps" },
  BottomBar_OfficePlan: { scroll: true, bar: "Apps" },
  BottomBar_Menu: { scroll: true, bar: "Apps" },
  BottomBar_PeopleDetail: { header: true, scroll: true, bar: "People" },
  BottomBar_Map: { header: true, bar: "Apps" },
  /** The runtime's own plain frames. */
  Plain: {},
  Plain_PopOver: { popup: true, header: true },
} satisfies Record<string, Layout>;

export type LayoutName = keyof typeof layouts;

/** The item that the page's bottom bar marks; nothing where it has no such bar. */
export const barOf = ({ bar, layout }: { bar?: BarItem; layout: LayoutName }) => bar ?? (layouts[layout] as Layout).bar;

/** The items of the bottom bar; a bar marks one of them, or none. */
export type BarItem = "Home" | "Tasks" | "Apps" | "People" | "Notifications" | "none";

export interface Layout {
  /** The header bar with the back control and the page's title. */
  header?: boolean;
  /** A popup over the page below, in place of a page. */
  popup?: boolean;
  /** Whether the layout scrolls the content; else the page does it by itself where it needs to. */
  scroll?: boolean;
  bar?: BarItem;
  top?: "landing";
}
