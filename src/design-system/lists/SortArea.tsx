import {
  type CollisionDetection,
  closestCenter,
  DndContext,
  type DragEndEvent,
  rectIntersection,
  type UniqueIdentifier,
} from "@dnd-kit/core";
import {
  rectSortingStrategy,
  rectSwappingStrategy,
  SortableContext,
  type SortingStrategy,
} from "@dnd-kit/sortable";
import type { ReactNode } from "react";
import { type SortingWay, useSortingByAll } from "./useSortingByAll.ts";

export type SortAreaProps = SortingWay & {
  /** Of the entries inside, each of which calls `useSortEntry`. */
  ids: string[];
  /** How the others make room, where the entries differ in size. */
  strategy?: SortingStrategy | undefined;
  /** An entry was dropped on another. Gets their places, from 0. */
  onDrop: (from: number, to: number) => void;
  children: ReactNode;
};

/** Entries that are put in order by drawing one onto another. */
export function SortArea({ ids, strategy, onDrop, children, ...way }: SortAreaProps) {
  const findPlace = (id: UniqueIdentifier) => ids.indexOf(String(id));
  const sorting = useSortingByAll(findPlace, way);

  function drop({ active, over }: DragEndEvent) {
    if (over && over.id !== active.id) onDrop(findPlace(active.id), findPlace(over.id));
  }

  return (
    <DndContext {...sorting} collisionDetection={findEntryUnder} onDragEnd={drop}>
      <SortableContext
        items={ids}
        strategy={strategy ?? (way.sorting === "move" ? rectSortingStrategy : rectSwappingStrategy)}
      >
        {children}
      </SortableContext>
    </DndContext>
  );
}

/** An entry that has been drawn clear of all the others is over none, and goes back when it is let go. */
const findEntryUnder: CollisionDetection = (drag) =>
  rectIntersection(drag).length > 0 ? closestCenter(drag) : [];
