/** For an axis: 999, 1.5K, 2M. */
export function shortenAmount(amount: number): string {
  // Drops a zero decimal: 1500 / 1000 gives "1.5", 2,000,000 / 1,000,000 gives "2".
  const inUnits = (unit: number) => (amount / unit).toFixed(1).replace(/\.0$/, "");
  if (Math.abs(amount) >= 1_000_000) return `${inUnits(1_000_000)}M`;
  return Math.abs(amount) >= 1000 ? `${inUnits(1000)}K` : amount.toFixed(0);
}
