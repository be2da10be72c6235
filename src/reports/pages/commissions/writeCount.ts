/** Under a filter a count may be a part, such as 0.25. What binary sums add behind that is left out. */
export const writeCount = (count: number): string => String(Number(count.toFixed(6)));
