/*
 * Builds the breadcrumbs of the expense pages; the trail for templates is the expense trail with
 * one more fixed crumb before the caller's own.
 */
import type { TFunction } from "i18next";
import { ROUTES } from "../../core/addresses/ROUTES.ts";

interface Crumb {
  label: string;
  href: string;
}

export const buildExpenseCrumbs = (t: TFunction, ...rest: Crumb[]): Crumb[] => [
  { label: t("Expenses"), href: ROUTES.EXPENSES_OVERVIEW },
  ...rest,
];

export const buildTemplateCrumbs = (t: TFunction, ...rest: Crumb[]): Crumb[] =>
  buildExpenseCrumbs(t, { label: t("RecurringExpenses"), href: ROUTES.EXPENSES_TEMPLATES }, ...rest);
