// What it costs to push an overlapped widget one way: a clean swap is cheapest, then the way that it is pushed.
import type { Direction, GridLayoutItem, Position } from "../grid/GridLayout.ts";
import { createLayoutMove, type LayoutMove, OPPOSITE, reachOf } from "./LayoutMove.ts";
import type { SolverState } from "./SolverState.ts";

const COST = {
  move: 1,
  noSwap: 20,
  sideways: 10,
  backwards: 500,
  swept: 50,
  above: 500,
  beside: 50,
  pressure: 2,
};

/** Returns undefined where the item cannot go that way. */
export function scoreOverlapMove(
  state: SolverState,
  overlappedId: string,
  issuerId: string,
  direction: Direction,
): LayoutMove | undefined {
  const { grid, moves, overlaps, conflicts } = state;
  const mainId = moves[0]?.itemId ?? issuerId;
  const [item, issuer] = [grid.getItem(overlappedId), grid.getItem(issuerId)];
  const move = createLayoutMove("OVERLAP", item, clearOf(issuer, item, direction));
  if (move.x < 0 || move.y < 0 || move.x + move.width > grid.width) return undefined;

  const stepMoves = moves.slice(state.moveIndex);
  const lastMoveOf = (id: string) => stepMoves.findLast(({ itemId }) => itemId === id);
  if (lastMoveOf(overlappedId)?.direction === OPPOSITE[direction]) return undefined;

  const swept = grid.getOverlaps(bandOf(item, move)).filter(({ id }) => id !== issuerId);
  if (swept.some(({ id }) => id === mainId || conflicts?.items.has(id) || overlaps.has(id))) return undefined;

  const push = lastMoveOf(issuerId);
  if (push === undefined) throw new Error("Invariant violation: overlap issuer has no associated moves.");
  const score =
    COST.move +
    scoreDirection(item, direction, push) +
    swept.length * COST.swept +
    scorePlace(item, grid.getItem(mainId)) +
    scorePressure(move, stepMoves);
  return { ...move, score };
}

function clearOf(issuer: GridLayoutItem, item: GridLayoutItem, direction: Direction): Position {
  return {
    up: { x: item.x, y: issuer.y - item.height },
    down: { x: item.x, y: issuer.y + issuer.height },
    left: { x: issuer.x - item.width, y: item.y },
    right: { x: issuer.x + issuer.width, y: item.y },
  }[direction];
}

/** The cells that the item travels through, without those that it starts on. */
function bandOf(item: GridLayoutItem, { x, y, distanceX, distanceY }: LayoutMove): GridLayoutItem {
  return {
    id: item.id,
    x: distanceX > 0 ? item.x + item.width : x,
    y: distanceY > 0 ? item.y + item.height : y,
    width: Math.abs(distanceX) || item.width,
    height: Math.abs(distanceY) || item.height,
  };
}

function scoreDirection(item: GridLayoutItem, direction: Direction, push: LayoutMove): number {
  const isBackwards = direction === OPPOSITE[push.direction];
  const isLevel = reachOf(item, push.direction) === reachOf(push, push.direction);
  if (push.type === "MOVE" && isBackwards && isLevel) return 0;
  return (
    COST.noSwap + (direction === push.direction ? 0 : COST.sideways) + (isBackwards ? COST.backwards : 0)
  );
}

/** Widgets far from the person's own, and most of all those above it, are better left alone. */
function scorePlace(item: GridLayoutItem, main: GridLayoutItem): number {
  const isAbove = item.y + item.height <= main.y;
  const isBeside = item.x + item.width <= main.x || item.x >= main.x + main.width;
  return (isAbove ? COST.above : 0) + (isBeside ? COST.beside : 0);
}

/** Counts, with its sign, what this step has already pushed the other way. */
function scorePressure({ distanceX, distanceY }: LayoutMove, stepMoves: LayoutMove[]): number {
  const pushes = stepMoves.filter(({ type }) => type === "OVERLAP");
  const x = pushes.reduce((sum, push) => sum + push.distanceX * push.height, 0);
  const y = pushes.reduce((sum, push) => sum + push.distanceY * push.width, 0);
  return COST.pressure * ((distanceX * x < 0 ? x : 0) + (distanceY * y < 0 ? y : 0));
}
