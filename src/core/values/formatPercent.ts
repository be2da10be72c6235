/**
 * Zero and NaN give way to the default as null does: num 0 with defaultValue 5 is written "5%".
 */
interface MaybeNumber {
  num: number | null | undefined;
  defaultValue?: number;
}

export const nonZeroOrDefault = ({ num, defaultValue = 0 }: MaybeNumber): number => num || defaultValue;

/** With two significant digits: 12.345 is "12%". */
export const formatPercent = ({ num, defaultValue = 0 }: MaybeNumber): string =>
  `${num ? Number(num.toPrecision(2)) : defaultValue}%`;
