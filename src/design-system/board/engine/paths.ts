// A pointer's way over the cells, as the single steps that count.
import type { Position } from "../grid/GridLayout.ts";

export const isSameCell = (a: Position, b: Position) => a.x === b.x && a.y === b.y;

/** Whoever wanders back along the way has never left it. */
export function normalizeMovePath(start: Position, path: readonly Position[]): Position[] {
  const points: Position[] = [];
  let rest = afterLast(start, path);
  for (let [point] = rest; point !== undefined; [point] = rest) {
    points.push(point);
    rest = afterLast(point, rest);
  }
  return expand(start, points);
}

/** Sizes that were given up again leave no trace. */
export function normalizeResizePath(start: Position, path: readonly Position[]): Position[] {
  const points: Position[] = [];
  for (const point of afterLast(start, path).toReversed()) {
    const [kept] = points;
    if (kept === undefined || point.x < kept.x || point.y < kept.y) points.unshift(point);
  }
  return expand(start, points);
}

/** Along the row first, then along the column; without the start. */
export function listSteps(from: Position, to: Position): Position[] {
  const steps: Position[] = [];
  let { x, y } = from;
  while (x !== to.x || y !== to.y) {
    if (x !== to.x) x += Math.sign(to.x - x);
    else y += Math.sign(to.y - y);
    steps.push({ x, y });
  }
  return steps;
}

const afterLast = (point: Position, path: readonly Position[]) =>
  path.slice(path.findLastIndex((other) => isSameCell(other, point)) + 1);

const expand = (start: Position, points: Position[]) =>
  points.flatMap((point, index) => listSteps(points[index - 1] ?? start, point));
