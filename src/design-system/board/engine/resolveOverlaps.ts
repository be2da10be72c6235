// One step of a widget: the others make room in the cheapest way that a small search finds, then close the gaps.
import { bottomUp, type GridLayoutItem } from "../grid/GridLayout.ts";
import type { ReadonlyGrid } from "../grid/MutableGrid.ts";
import { createLayoutMove, type LayoutMove, reachOf, toItem } from "./LayoutMove.ts";
import { applyMove, beginStep, type Conflicts, cloneState, type SolverState } from "./SolverState.ts";
import { scoreOverlapMove } from "./scoreOverlapMove.ts";

/**
 * With at most 5 candidates tried in each of 100 rounds, the search can miss the cheapest way, or
 * find none.
 */
const BEAM_WIDTH = 5;
const MOST_ITERATIONS = 100;
/**
 * The order settles ties: the sort is stable, so of equally dear pushes for one item the one down
 * is tried first.
 */
const DIRECTIONS = ["down", "right", "left", "up"] as const;

export function resolveOverlaps(before: SolverState, move: LayoutMove): SolverState {
  const conflicts = findMoveConflicts(before.grid, before.conflicts, move);
  const initial = beginStep({ ...before, conflicts });
  const best = searchCheapest(initial, move);
  // With a conflict nothing floats up. If the search fails, `initial` still shows the person's
  // move, with its overlaps left in place.
  if (conflicts !== undefined) return best ?? initial;
  return floatUpItems(best ?? pushOverlapsDown(initial), move);
}

export function findMoveConflicts(
  grid: ReadonlyGrid,
  previous: Conflicts | undefined,
  move: LayoutMove,
): Conflicts | undefined {
  if (move.type !== "MOVE") return undefined;
  // While a conflict lasts, the direction in which it began keeps counting. A widget that entered
  // from the left and then turns down is still measured by its right edge.
  const direction = previous?.direction ?? move.direction;
  // A widget counts as passed once the mover reaches at least as far. Going right over one that
  // ends at 4, a mover that ends at 3 is in conflict, but at 4 it may push the other away.
  const items = grid
    .getOverlaps(toItem(move))
    .filter((item) => reachOf(item, direction) > reachOf(move, direction));
  return items.length > 0 ? { direction, items: new Set(items.map(({ id }) => id)) } : undefined;
}

interface Candidate {
  state: SolverState;
  move: LayoutMove;
  cost: number;
}

/** Leaves `initial` with the first move applied. */
function searchCheapest(initial: SolverState, first: LayoutMove): SolverState | undefined {
  // The same push at the same total cost is queued once, whichever order of moves led to it.
  const seen = new Set<string>();
  let best: SolverState | undefined;
  let beam: Candidate[] = [{ state: initial, move: first, cost: first.score }];
  for (let left = MOST_ITERATIONS; left > 0 && beam.length > 0; left--) {
    const next: Candidate[] = [];
    for (const candidate of beam.slice(0, BEAM_WIDTH)) {
      // What gets past this is cheaper than the best so far, so a solved state can replace it
      // below without another comparison.
      if (best !== undefined && candidate.cost >= best.score) continue;
      // Candidates share the state that they come from, until one is really tried.
      const state = candidate.move === first ? initial : cloneState(candidate.state);
      // The first move goes onto `initial` itself, because the fallbacks in resolveOverlaps
      // continue from there.
      applyMove(state, candidate.move);
      if (state.overlaps.size === 0) best = state;
      for (const move of listOverlapMoves(state)) {
        const cost = state.score + move.score;
        const key = `${move.itemId} ${move.x} ${move.y} ${cost}`;
        if (!seen.has(key)) next.push({ state, move, cost });
        seen.add(key);
      }
    }
    beam = next.sort((a, b) => a.cost - b.cost);
  }
  return best;
}

const listOverlapMoves = (state: SolverState) =>
  [...state.overlaps].flatMap(([id, issuerId]) =>
    DIRECTIONS.flatMap((direction) => scoreOverlapMove(state, id, issuerId, direction) ?? []),
  );

/** Where the search finds nothing. Changes the state that it is given. */
export function pushOverlapsDown(state: SolverState): SolverState {
  // applyMove changes these same two objects, which is how the loop sees the overlaps go.
  const { grid, overlaps } = state;
  while (overlaps.size > 0) {
    for (const item of bottomUp([...overlaps.keys()].map((id) => grid.getItem(id)))) {
      // The search for room starts one row down and stops at the first row where the item touches
      // nothing. A push therefore causes no new overlap, and the loop comes to an end.
      let y = item.y + 1;
      while (!isFree(grid, item, y)) y++;
      applyMove(state, createLayoutMove("OVERLAP", item, { x: item.x, y }));
    }
  }
  return state;
}

/** The widget that made the move stays where the person holds it. */
export function floatUpItems(solved: SolverState, move: LayoutMove): SolverState {
  const state = beginStep(solved);
  let movesBefore: number;
  // One widget's rise can make room for another that was already checked, so passes repeat until
  // one changes nothing. Each float lowers a y that can't go below 0, so this ends.
  do {
    movesBefore = state.moves.length;
    for (const item of state.grid.items.filter(({ id }) => id !== move.itemId)) {
      let { y } = item;
      // Goes up row by row and stops at the first obstacle, so that a widget can't jump over
      // another into a gap above it.
      while (y > 0 && isFree(state.grid, item, y - 1)) y--;
      if (y < item.y) applyMove(state, createLayoutMove("FLOAT", item, { x: item.x, y }));
    }
  } while (state.moves.length > movesBefore);
  return state;
}

const isFree = (grid: ReadonlyGrid, item: GridLayoutItem, y: number) =>
  grid.getOverlaps({ ...item, y }).length === 0;
