/*
 * Holds a set of items that can be moved, resized, inserted and removed by id, with a fixed width
 * and a height that follows the lowest item reached so far. The constructor demands a valid start,
 * while later changes may leave overlaps, which `getOverlaps` reports for the caller to solve.
 * Items are copied on their way in, so that changes in place do not reach the layout they came
 * from.
 */
import { type GridLayoutItem, intersect } from "./GridLayout.ts";

export type ReadonlyGrid = Pick<MutableGrid, "width" | "height" | "items" | "getItem" | "getOverlaps">;

/** The cells that the layout engine works on. Its height only grows. */
export class MutableGrid {
  readonly width: number;
  height = 0;
  items: GridLayoutItem[] = [];

  constructor(items: readonly GridLayoutItem[], width: number) {
    this.width = width;
    for (const item of items) {
      if (this.isOutside(item)) throw new Error("Invalid grid: items outside the boundaries.");
      if (item.width < 1 || item.height < 1) throw new Error("Invalid grid: items of invalid size.");
      // Compares with the items inserted so far, so each pair is checked once.
      if (this.getOverlaps(item).length > 0) throw new Error("Invalid grid: items overlap.");
      this.insert(item);
    }
  }

  /** Checks nothing: a step that is being solved has overlaps. */
  static clone(grid: ReadonlyGrid): MutableGrid {
    const copy = new MutableGrid([], grid.width);
    copy.height = grid.height;
    copy.items = grid.items.map((item) => ({ ...item }));
    return copy;
  }

  getItem(id: string): GridLayoutItem {
    const item = this.items.find((candidate) => candidate.id === id);
    if (item === undefined) throw new Error(`Item with id "${id}" not found in the grid.`);
    return item;
  }

  getOverlaps(rect: GridLayoutItem): GridLayoutItem[] {
    return this.items.filter((item) => intersect(item, rect));
  }

  /**
   * Changes the stored object itself and checks no bounds or overlaps; an unknown id throws.
   */
  move(id: string, x: number, y: number): void {
    this.cover(Object.assign(this.getItem(id), { x, y }));
  }

  resize(id: string, width: number, height: number): void {
    this.cover(Object.assign(this.getItem(id), { width, height }));
  }

  insert(item: GridLayoutItem): void {
    if (this.isOutside(item)) throw new Error("Inserting item is outside the boundaries.");
    if (item.width < 1 || item.height < 1) throw new Error("Inserting item has invalid size.");
    this.items.push({ ...item });
    this.cover(item);
  }

  /**
   * An unknown id changes nothing, and the height stays even if the lowest item goes.
   */
  remove(id: string): void {
    this.items = this.items.filter((item) => item.id !== id);
  }

  /**
   * There is no lower bound, since `cover` extends the height as needed.
   */
  private isOutside({ x, y, width }: GridLayoutItem): boolean {
    return x < 0 || y < 0 || x + width > this.width;
  }

  private cover({ y, height }: GridLayoutItem): void {
    this.height = Math.max(this.height, y + height);
  }
}
