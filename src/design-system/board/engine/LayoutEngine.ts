/*
 * Turns a pointer's path into a LayoutShift by solving it one cell at a time. move and resize
 * check the path and reduce it to single steps, which walk follows through a tree of solved
 * states. takeStep goes to a known child or has resolveOverlaps solve a new one. insert solves its
 * first position as a step of its own and hands the rest to move, while remove solves one step
 * outside the tree.
 */
import { bottomUp, type GridLayout, type GridLayoutItem, type Position } from "../grid/GridLayout.ts";
import { MutableGrid } from "../grid/MutableGrid.ts";
import { createLayoutMove, type LayoutMove } from "./LayoutMove.ts";
import { isSameCell, normalizeMovePath, normalizeResizePath } from "./paths.ts";
import { resolveOverlaps } from "./resolveOverlaps.ts";
import { beginStep, type SolverState } from "./SolverState.ts";

export interface LayoutShift {
  current: GridLayout;
  next: GridLayout;
  moves: readonly LayoutMove[];
  /** Empty where the operation is possible. */
  conflicts: string[];
}

/** The steps solved so far, as a tree: a pointer that moves back and forth costs nothing. */
interface LayoutPathCache {
  /**
   * Missing on the root alone.
   */
  position?: Position;
  next: LayoutPathCache[];
  state: SolverState;
}

interface Way {
  itemId: string;
  /** Of the top left cell, or of the far corner when resizing. */
  path: readonly Position[];
}

/** Works out where the widgets go during one operation. The layout that it is made from stays as it is. */
export class LayoutEngine {
  private readonly layout: GridLayout;
  private readonly root: LayoutPathCache;

  constructor(layout: GridLayout) {
    this.layout = layout;
    const grid = new MutableGrid(layout.items, layout.columns);
    this.root = { next: [], state: beginStep({ grid, moves: [], conflicts: undefined }) };
  }

  move({ itemId, path }: Way, start = this.root): LayoutShift {
    const item = start.state.grid.getItem(itemId);
    // The whole path is checked, detours included. There is no limit downwards, as the board grows
    // with its widgets.
    if (path.some(({ x, y }) => x < 0 || y < 0 || x + item.width > this.layout.columns)) {
      throw new Error("Invalid move: outside grid.");
    }
    return this.walk(start, itemId, normalizeMovePath(item, path), (moved, step) =>
      createLayoutMove("MOVE", moved, step),
    );
  }

  resize({ itemId, path }: Way): LayoutShift {
    for (const { x, y } of path) {
      if (x < 1 || y < 1) throw new Error("Invalid resize: can't resize to 0.");
      if (x > this.layout.columns) throw new Error("Invalid resize: outside grid.");
    }
    // The top left cell stays put, so a corner minus that cell is the new size. For an item at x 2
    // with width 2 the path starts from corner 4, and a step to 5 gives width 3.
    const { x, y, width, height } = this.root.state.grid.getItem(itemId);
    const steps = normalizeResizePath({ x: x + width, y: y + height }, path);
    return this.walk(this.root, itemId, steps, (item, step) =>
      createLayoutMove("RESIZE", item, { x: step.x - x, y: step.y - y }),
    );
  }

  insert({ itemId, width, height, path }: Way & { width: number; height: number }): LayoutShift {
    const [first, ...rest] = path;
    // Without a position nothing is inserted, and the layout comes back as it was.
    if (first === undefined) return this.getLayoutShift(this.root.state);
    const item = { id: itemId, x: first.x, y: first.y, width, height };
    const inserted = takeStep(this.root, first, () => createLayoutMove("INSERT", item, first));
    return this.move({ itemId, path: rest }, inserted);
  }

  remove(itemId: string): LayoutShift {
    const { state } = this.root;
    const item = state.grid.getItem(itemId);
    // The item serves as its own destination, so the move has no distance.
    return this.getLayoutShift(resolveOverlaps(state, createLayoutMove("REMOVE", item, item)));
  }

  getLayoutShift({ grid, moves, conflicts }: SolverState): LayoutShift {
    return {
      current: this.layout,
      next: { items: bottomUp(grid.items), columns: grid.width, rows: grid.height },
      moves,
      conflicts: [...(conflicts?.items ?? [])],
    };
  }

  private walk(
    start: LayoutPathCache,
    itemId: string,
    steps: Position[],
    createMove: (item: GridLayoutItem, step: Position) => LayoutMove,
  ): LayoutShift {
    // Each move is made from the item as the previous step left it, so its distance covers that
    // step alone. Without steps the start itself is the result.
    const end = steps.reduce(
      (node, step) => takeStep(node, step, () => createMove(node.state.grid.getItem(itemId), step)),
      start,
    );
    return this.getLayoutShift(end.state);
  }
}

function takeStep(node: LayoutPathCache, position: Position, createMove: () => LayoutMove): LayoutPathCache {
  // Children are told apart by position alone, not by item or operation. One engine must therefore
  // serve a single operation on a single item, or it would return states solved for another.
  const known = node.next.find((child) => child.position && isSameCell(child.position, position));
  if (known !== undefined) return known;
  // resolveOverlaps works on a copy, so the node's state can be the start of several branches.
  const child = { position, next: [], state: resolveOverlaps(node.state, createMove()) };
  node.next.push(child);
  return child;
}
