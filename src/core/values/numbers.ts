// Numbers out of fields that may be absent, typed as texts, or no numbers at all.

type MaybeNumber = number | string | null | undefined;

export const isNullishOrNaN = (value: unknown): boolean =>
  value === null || value === undefined || Number.isNaN(Number(value));

export const isNullishNaNOrZero = (value: unknown): boolean => isNullishOrNaN(value) || value === 0;

/** A tie rounds up. 1.005 gives 1: as a binary number it lies just below the tie. */
export const roundTo2 = (value: number): number => Math.round(value * 100) / 100;

export const numberOr = (value: MaybeNumber, fallback = 0): number =>
  isNullishOrNaN(value) ? fallback : Number(value);

export function roundedNumberOr(value: MaybeNumber, fallback = 0): number {
  const number = numberOr(value, fallback);
  return isNullishOrNaN(value) || !Number.isFinite(number) ? fallback : roundTo2(number);
}

export const roundedIntegerOr0 = (value: MaybeNumber): number => Math.round(numberOr(value));

/** Not rounded. What is missing counts as 0: stored lists may have gaps. */
export const sumOf = <Entry>(
  entries: readonly Entry[] | null | undefined,
  read: (entry: Entry) => number | null | undefined,
): number =>
  (entries ?? []).reduce(
    (sum, entry) => (entry === null || entry === undefined ? sum : sum + (read(entry) || 0)),
    0,
  );
