/**
 * The parts of a widget that a class may style. A class is an object of blocks, a block a string of
 * CSS declarations; nested rules (`&:disabled{…}`) work too.
 */
export type Block = (typeof blocks)[number];
export type StyleBlocks = { readonly [B in Block]?: string };

export const blocks = [
  // most widgets: the outermost element, and what stands in it
  ...["container", "text", "caption", "icon", "image"],
  // fields, with the list they open
  ...["label", "input", "valueContainer", "value", "readonlyText", "validationMessage"],
  ...["itemContainer", "item", "selectedItemContainer", "selectedItem"],
  ...["checkboxInput", "selectBox", "selectBoxText", "selected", "button", "buttonText"],
  // tabs, accordions, slides
  ...["tabBar", "tab", "activeLabel", "indicator", "group", "header", "content"],
  ...["cardLayout", "pagination", "paginationText", "dotStyle", "inactiveDotStyle"],
  // what lies behind a popup or sheet; the filled part of a bar; a pin on a map
  ...["backdrop", "fill", "activeIcon", "xAxis", "yAxis", "columns"],
] as const;

/** A block of a chosen state starts from its plain block, so that an element wears one or the other. */
export const startsFrom: { readonly [B in Block]?: Block } = {
  activeLabel: "label",
  selected: "item",
  selectedItem: "item",
  selectedItemContainer: "itemContainer",
  inactiveDotStyle: "dotStyle",
  activeIcon: "icon",
};
