import { VIEW_MODE } from "../logic/VIEW_MODE.ts";

/** The forms of a collection as people choose them, in the order in which the switch goes through them. */
export const VIEW_MODE_OPTIONS = [
  { value: VIEW_MODE.TABLE, i18nLabel: "TableView", iconName: "table" },
  { value: VIEW_MODE.CARD, i18nLabel: "CardView", iconName: "tiles" },
  { value: VIEW_MODE.LIST, i18nLabel: "ListView", iconName: "list" },
] as const;
