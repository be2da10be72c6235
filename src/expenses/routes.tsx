/*
 * Maps the addresses of the expense pages and of their settings to the pages themselves. Each
 * entry pairs a path with a module name and a `load` function, which imports the page only when it
 * is called and returns the component. The modules are therefore not needed to build the list.
 */
import { ROUTES } from "../core/addresses/ROUTES.ts";
import type { BuildRoutes } from "../shell/pages/AreaRoute.ts";

/**
 * A function rather than a constant: each call builds a new array.
 */
export const buildRoutes: BuildRoutes = () => [
  {
    path: ROUTES.EXPENSES_OVERVIEW,
    moduleName: "Expenses Overview",
    // The pages are named exports, so the component is picked from the imported module by its
    // name. Renaming it in the page means renaming it here.
    load: async () => (await import("./pages/overview/ExpensesOverviewPage.tsx")).ExpensesOverviewPage,
  },
  {
    path: ROUTES.EXPENSES_CATEGORY,
    moduleName: "Expenses Category",
    load: async () => (await import("./pages/overview/ExpenseCategoryPage.tsx")).ExpenseCategoryPage,
  },
  {
    path: ROUTES.EXPENSES_LIST,
    moduleName: "Expenses",
    load: async () => (await import("./pages/list/ExpensesPage.tsx")).ExpensesPage,
  },
  ...[ROUTES.EXPENSES_CREATE, ROUTES.EXPENSES_EDIT].map((path) => ({
    path,
    moduleName: "Expense Details Edit",
    // Creating and editing share one page and one module name; only the path differs.
    load: async () => (await import("./pages/edit/ExpenseDetailsEditPage.tsx")).ExpenseDetailsEditPage,
  })),
  {
    path: ROUTES.EXPENSES_DETAILS,
    moduleName: "Expense Details View",
    load: async () => (await import("./pages/details/ExpenseDetailsViewPage.tsx")).ExpenseDetailsViewPage,
  },
  {
    path: ROUTES.EXPENSES_TEMPLATES,
    moduleName: "Expense Templates",
    load: async () => (await import("./pages/list/RecurringExpensesPage.tsx")).RecurringExpensesPage,
  },
  {
    path: ROUTES.EXPENSES_TEMPLATE_DETAILS,
    moduleName: "Recurring Expense Details",
    load: async () =>
      (await import("./pages/details/RecurringExpenseDetailsPage.tsx")).RecurringExpenseDetailsPage,
  },
  {
    path: ROUTES.EXPENSES_TEMPLATE_EDIT,
    moduleName: "Edit Recurring Expense",
    load: async () => (await import("./pages/edit/EditRecurringExpensePage.tsx")).EditRecurringExpensePage,
  },
  {
    path: ROUTES.SETTINGS_EXPENSES_GENERAL,
    moduleName: "Expenses General",
    load: async () =>
      (await import("./pages/settings/ExpenseGeneralSettingsPage.tsx")).ExpenseGeneralSettingsPage,
  },
  {
    path: ROUTES.SETTINGS_EXPENSES_CATEGORIES,
    moduleName: "Expenses Categories",
    load: async () =>
      (await import("./pages/settings/ExpenseCategoriesSettingsPage.tsx")).ExpenseCategoriesSettingsPage,
  },
];
