/*
 * Fills ids into the routes of expenses, categories and recurring templates, so that screens need
 * not put addresses together. The parameter is `id` for an expense, but `categoryId` or
 * `templateId` for the others.
 */
import { fillAddress } from "../../core/addresses/fillAddress.ts";
import { ROUTES } from "../../core/addresses/ROUTES.ts";

export const buildExpenseDetailsLink = (id: string) => fillAddress(ROUTES.EXPENSES_DETAILS, { id });

export const buildExpenseEditLink = (id: string) => fillAddress(ROUTES.EXPENSES_EDIT, { id });

export const buildExpenseCategoryLink = (categoryId: string) =>
  fillAddress(ROUTES.EXPENSES_CATEGORY, { categoryId });

export const buildExpenseTemplateDetailsLink = (templateId: string) =>
  fillAddress(ROUTES.EXPENSES_TEMPLATE_DETAILS, { templateId });

export const buildExpenseTemplateEditLink = (templateId: string) =>
  fillAddress(ROUTES.EXPENSES_TEMPLATE_EDIT, { templateId });
