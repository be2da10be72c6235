// Between a number and the text of its field.
import { getCurrencySymbol } from "../../../rules/currencies.ts";

type NumberLimits = {
  minValue?: number | undefined;
  maxValue?: number | undefined;
  /** The most digits after the decimal point. */
  digits?: number | undefined;
};

/** "12.50" and "12,50". */
const WITH_ONE_MARK = /^-?\d*[.,]?\d*$/;
/** "1,250" and "1,250,000.50", and the way there. */
const GROUPED_BY_COMMAS = /^-?[1-9]\d{0,2}(,\d{3})+(,\d{0,2}|\.\d*)?$/;
/** "1.250.000" and "1.250,50", and the way there. "1.250" alone has a decimal point, unless the number is whole. */
const GROUPED_BY_POINTS = /^-?[1-9]\d{0,2}(\.\d{3})+(\.\d{0,3}|,\d*)$/;
const WHOLE_GROUPED_BY_POINT = /^-?[1-9]\d{0,2}\.\d{3}$/;

/** Whether somebody who types a number may get here on the way. */
export const isNumberText = (text: string): boolean =>
  [WITH_ONE_MARK, GROUPED_BY_COMMAS, GROUPED_BY_POINTS].some((form) => form.test(toNarrowText(text)));

/** Chinese keyboards write digits and marks as wide as their words: "１２.５０", and "。" for the point. */
const toNarrowText = (text: string) => text.normalize("NFKC").replaceAll("。", ".");

const GROUPED_BY_BLANKS = /^[1-9]\d{0,2}( \d{3})+([.,]\d*)?$/;

/** The number in a pasted "RM 1 250.00" or "10 %". Whatever else is written beside a number stays. */
export function tidyNumberText(pasted: string, currency?: string): string {
  const parts = /^([^\d.,]*)(.*\d[.,]?)([^\d.,]*)$/.exec(toNarrowText(pasted).trim());
  if (!parts) return pasted;
  const [, front = "", number = "", back = ""] = parts;
  const unit = `${front.replace("-", "")}${back}`.trim().toLowerCase();
  const units = ["", "%", currency, getCurrencySymbol(currency)].map((known) => known?.toLowerCase());
  if (!units.includes(unit)) return pasted;
  const digits = GROUPED_BY_BLANKS.test(number) ? number.replaceAll(" ", "") : number;
  return front.includes("-") ? `-${digits}` : digits;
}

/** With a decimal point, and without marks between the thousands. */
export function toPlainNumberText(typed: string, digits?: number): string {
  const text = toNarrowText(typed);
  if (digits === 0 && WHOLE_GROUPED_BY_POINT.test(text)) return text.replace(".", "");
  if (GROUPED_BY_COMMAS.test(text)) return text.replaceAll(",", "");
  return (GROUPED_BY_POINTS.test(text) ? text.replaceAll(".", "") : text).replace(",", ".");
}

/** Above it a number no longer holds every cent through sums and roundings. */
export const LARGEST_AMOUNT = 9_999_999_999_999.99;

/** The number nearest to the text within the limits, or nothing for a text without a digit. */
export function readNumber(text: string, { digits, ...limits }: NumberLimits): number | undefined {
  const number = Number.parseFloat(toPlainNumberText(text, digits));
  if (Number.isNaN(number)) return undefined;
  return limit(digits === undefined ? number : Number(number.toFixed(digits)), limits);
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
