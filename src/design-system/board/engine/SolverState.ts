import { type Direction, intersect } from "../grid/GridLayout.ts";
import { MutableGrid } from "../grid/MutableGrid.ts";
import { type LayoutMove, toItem } from "./LayoutMove.ts";

/** The items that the person's widget has only half passed. They stay, and nothing can be committed. */
export interface Conflicts {
  direction: Direction;
  items: ReadonlySet<string>;
}

/** One step of a path while it is being solved. */
export interface SolverState {
  grid: MutableGrid;
  /** Since the start of the path; those of this step begin at `moveIndex`. */
  moves: LayoutMove[];
  moveIndex: number;
  /** For each overlapped item, the one whose move caused it. */
  overlaps: Map<string, string>;
  score: number;
  conflicts: Conflicts | undefined;
}

/** A new step on a copy of that grid. */
export function beginStep({
  grid,
  moves,
  conflicts,
}: Pick<SolverState, "grid" | "moves" | "conflicts">): SolverState {
  return {
    grid: MutableGrid.clone(grid),
    moves: [...moves],
    moveIndex: moves.length,
    overlaps: new Map(),
    score: 0,
    conflicts,
  };
}

export function cloneState(state: SolverState): SolverState {
  return {
    ...state,
    grid: MutableGrid.clone(state.grid),
    moves: [...state.moves],
    overlaps: new Map(state.overlaps),
  };
}

/** Changes the state that it is given. */
export function applyMove(state: SolverState, move: LayoutMove): void {
  const { grid, overlaps, conflicts } = state;
  if (move.type === "INSERT") grid.insert(toItem(move));
  else if (move.type === "REMOVE") grid.remove(move.itemId);
  else if (move.type === "RESIZE") grid.resize(move.itemId, move.width, move.height);
  else grid.move(move.itemId, move.x, move.y);

  for (const { id } of grid.getOverlaps(toItem(move))) {
    if (!conflicts?.items.has(id)) overlaps.set(id, move.itemId);
  }
  for (const [id, issuerId] of overlaps) {
    if (!intersect(grid.getItem(id), grid.getItem(issuerId))) overlaps.delete(id);
  }
  state.moves.push(move);
  state.score += move.score;
}
