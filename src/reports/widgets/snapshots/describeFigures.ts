/*
 * Turns a summary object into labelled, formatted figures, in the order in which the kinds are
 * listed, and can write such figures as plain lines.
 */
import type { TFunction } from "i18next";
import { formatMoney } from "../../../core/money/formatMoney.ts";
import { numberOr } from "../../../core/values/numbers.ts";
import type { Figure } from "./FigureCards.tsx";

/** By the field's name, which is the label's text key as well. */
export type FigureKinds<Summary> = Partial<Record<keyof Summary & string, "count" | "money">>;

export const describeFigures = <Summary>(
  summary: Summary | undefined,
  kinds: FigureKinds<Summary>,
  { t, currency }: { t: TFunction; currency: string },
): Figure[] =>
  Object.entries(kinds).map(([name, kind]) => {
    // Object() makes an empty object of an undefined summary. Reflect.get would throw without it;
    // this way each figure is still listed, with the fallback number.
    const value = numberOr(Reflect.get(Object(summary), name));
    return { label: t(name), value: kind === "money" ? formatMoney(value, currency) : String(value) };
  });

/**
 * A figure labelled "Orders" with the value "3" becomes "Orders : 3".
 */
export const writeFigures = (figures: readonly Figure[]): string[] =>
  figures.map(({ label, value }) => `${label} : ${value}`);
