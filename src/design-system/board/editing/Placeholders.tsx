/*
 * Draws the cells of the board during a transition and registers each one as droppable. The cells
 * are listed anew from the transition on each render, and its collisionIds decide by cell id which
 * ones are marked.
 */
import clsx from "clsx";
import { memo } from "react";
import type { DropTarget } from "../drag/DragAndDropController.ts";
import { useDroppable } from "../drag/dragHooks.ts";
import { toGridArea } from "../grid/BoardGrid.tsx";
import { createPlaceholdersLayout } from "../grid/boardLayouts.ts";
import type { GridLayoutItem } from "../grid/GridLayout.ts";
import { type BoardTransition, getTransitionRows } from "../transition/BoardTransition.ts";
import styles from "./editing.module.css";

export interface PlaceholdersProps {
  transition: BoardTransition;
  dropTarget: DropTarget;
}

/** The cells that a widget can be dropped on, with those under it marked. */
export function Placeholders({ transition, dropTarget }: PlaceholdersProps) {
  return listPlaceholders(transition).map((cell) => (
    <Placeholder
      key={cell.id}
      {...cell}
      dropTarget={dropTarget}
      isCovered={transition.collisionIds.has(cell.id)}
    />
  ));
}

/**
 * The rows come from the transition as a whole, but the columns from its items layout.
 */
export const listPlaceholders = (transition: BoardTransition) =>
  createPlaceholdersLayout(getTransitionRows(transition), transition.itemsLayout.columns).items;

/**
 * The cell arrives spread into plain strings and numbers, so memo sees equal props even when the
 * list is rebuilt. As long as dropTarget stays the same object, a cell renders again just when its
 * place or isCovered changes.
 */
const Placeholder = memo((props: GridLayoutItem & { dropTarget: DropTarget; isCovered: boolean }) => (
  <div
    ref={useDroppable(props.id, props.dropTarget)}
    className={clsx(styles.placeholder, props.isCovered && styles.covered)}
    style={{ gridArea: toGridArea(props) }}
  />
));
