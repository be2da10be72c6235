// What the parts of a board that show tell the parts that edit, which are fetched later, and the other way round.
import { type ComponentType, createContext, type ReactNode, type RefObject, useContext } from "react";
import type { BoardItemModel } from "./grid/BoardItemModel.ts";
import type { Direction, Position } from "./grid/GridLayout.ts";

/** In px, like all sizes here. */
export interface Size {
  width: number;
  height: number;
}

export interface ItemSize extends Size {
  minWidth: number;
  maxWidth: number;
  minHeight: number;
  maxHeight: number;
}

/** How far a widget has stepped aside from its cell, and how large it is there. */
export type ItemTransform = ({ type: "move" } & Position & Size) | { type: "remove" };

/** How an item looks during its own operation. The keyboard's has neither size nor place of its own. */
export interface ItemView {
  sizeTransform?: Size | undefined;
  /** From the upper corner of the window at which lines begin; like any offset, x grows to the right. */
  positionTransform?: Position | undefined;
  hasDropTarget?: boolean;
  /** The keyboard has taken this item of the palette onto the board. */
  isHidden?: boolean;
}

export interface ItemHandlesProps {
  /** The widget's name. */
  label?: string | undefined;
  settings?: ReactNode;
}

export interface BoardTools {
  Handles: ComponentType<ItemHandlesProps>;
  getItemSize: (id: string) => ItemSize | undefined;
  onKeyMove: (direction: Direction) => void;
  removeItem: (id: string) => void;
}

/** The board during a move, a resizing, an insertion or a removal. */
export interface BoardOperation<Data> {
  items: readonly BoardItemModel<Data>[];
  columns: number;
  transforms: ReadonlyMap<string, ItemTransform>;
  placeholders?: ReactNode;
  /** What the keyboard has brought from the palette. */
  acquired?: { id: string; content: ReactNode } | undefined;
}

interface BoardItemContextValue {
  item: BoardItemModel;
  containerRef: RefObject<HTMLDivElement | null>;
  /** It is on the board, not in the palette. */
  placed: boolean;
  acquired: boolean;
  isActive: boolean;
  isHidden: boolean;
  /** The board's; there in edit mode, once their code has come. */
  tools: BoardTools | undefined;
  setView: (view: ItemView | undefined) => void;
  renderOverDropTarget: () => ReactNode;
}

export const BoardItemContext = createContext<BoardItemContextValue | undefined>(undefined);

export function useBoardItemContext(): BoardItemContextValue {
  const context = useContext(BoardItemContext);
  if (context === undefined) throw new Error("Invariant violation: no board item context.");
  return context;
}

export const EditModeContext = createContext(false);

/** Added, resized and moved items are those of the new list; a removed one is of the old. */
export interface ItemsChangeEvent<Data = unknown> {
  detail: {
    items: BoardItemModel<Data>[];
    addedItem?: BoardItemModel<Data> | undefined;
    removedItem?: BoardItemModel<Data> | undefined;
    resizedItem?: BoardItemModel<Data> | undefined;
    movedItem?: BoardItemModel<Data> | undefined;
  };
}

/** All that the board reads of an item's data: the text key of its name, for screen readers. */
export interface TitledData {
  title?: string | undefined;
}
