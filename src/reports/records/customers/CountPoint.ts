export interface CountPoint {
  x: string;
  y: number;
}

/** In the order in which the values are first met. */
export const toCountPoints = (counts: Iterable<readonly [string, number]>): CountPoint[] =>
  Array.from(counts, ([x, y]) => ({ x, y }));
