// What a page tells the board about its widgets, and what it stores of their arrangement.
import type { ComponentType, ReactNode } from "react";
import type { IconName } from "../icons/ICON_REGISTRY.ts";
import type { BoardItemDefinition, BoardItemModel } from "./grid/BoardItemModel.ts";

export interface BoardWidgetData {
  header?: ComponentType;
  content?: ComponentType;
  footer?: ComponentType;
  /** Stands around the whole card. */
  provider?: ComponentType<{ children: ReactNode }>;
  borderless?: boolean;
  icon?: IconName;
  /** These two are text keys. */
  title?: string;
  description?: string;
  /** The key of its group in the palette. */
  category?: string;
}

export type BoardWidget = Pick<BoardItemModel<BoardWidgetData>, "id" | "data" | "definition">;

/** By id, in the order of the palette. */
export type WidgetRegistry = Readonly<Record<string, BoardWidget>>;

/** A page stores a list of these, in the order in which the widgets are placed. */
export type BoardLayoutEntry = Pick<BoardItemModel, "id" | "columnSpan" | "rowSpan" | "columnOffset">;

export const BOARD_TILE_DEFINITIONS = {
  Tile2x2: { defaultColumnSpan: 2, defaultRowSpan: 2, minColumnSpan: 1, minRowSpan: 1 },
  Tile4x4: { defaultColumnSpan: 4, defaultRowSpan: 4, minColumnSpan: 2, minRowSpan: 3 },
} as const satisfies Record<string, BoardItemDefinition>;
