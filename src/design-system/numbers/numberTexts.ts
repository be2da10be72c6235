// Between a number and the text of its field.

export type NumberLimits = {
  minValue?: number | undefined;
  maxValue?: number | undefined;
  /** The most digits after the decimal point. */
  digits?: number | undefined;
};

/** Whether somebody who types a number may get here on the way. */
export const isNumberText = (text: string): boolean => /^-?\d*\.?\d*$/.test(text);

/** The number nearest to the text within the limits, or nothing for a text without a digit. */
export function readNumber(text: string, { digits, ...limits }: NumberLimits): number | undefined {
  const number = Number.parseFloat(text);
  if (Number.isNaN(number)) return undefined;
  const limited = limit(number, limits);
  return digits === undefined ? limited : Number(limited.toFixed(digits));
}

export function writeNumber(number: number | undefined, digits?: number): string {
  if (number === undefined) return "";
  return digits === undefined ? String(number) : number.toFixed(digits);
}

/** Without the stray digits of binary sums: 0.2 and 0.1 give 0.3. */
export function addStep(number: number, step: number, limits: NumberLimits): number {
  const sum = number + step;
  return limit(Number(sum.toFixed(Math.max(countDigits(number), countDigits(step)))), limits);
}

const limit = (number: number, { minValue = -Infinity, maxValue = Infinity }: NumberLimits) =>
  Math.min(Math.max(number, minValue), maxValue);

const countDigits = (number: number) => String(number).split(".")[1]?.length ?? 0;
