// For tests of the expenses' pages.
import type { ComponentType } from "react";
import { type InitialEntry, Route, Routes } from "react-router";
import type { Expense } from "../../contracts/records/Expense.ts";
import { nowInSeconds } from "../core/time/nowInSeconds.ts";
import { callPutExpense } from "../expenses/records/expenseCalls.ts";
import { buildRoutes } from "../expenses/routes.tsx";
import { BRANCH } from "./customerTestTools.ts";
import { drawInSalon } from "./drawInSalon.tsx";
import { SALON } from "./sessionTestTools.tsx";
import type { watchCalls } from "./watchCalls.ts";

/** Draws the page at that address, in Bangsar, with the others of the area behind their links. */
export async function openExpenses(address: InitialEntry) {
  // All pages are loaded before anything is drawn, so a test never meets a page that is still on
  // its way, and following a link needs no further loading.
  const routes = await Promise.all(
    buildRoutes(false).map(async ({ path, load }) => {
      const Page: ComponentType = await load();
      return <Route key={path} path={path} element={<Page />} />;
    }),
  );
  const screen = await drawInSalon(
    <div style={{ display: "flex", height: innerHeight - 40 }}>
      <Routes>{routes}</Routes>
    </div>,
    { address },
  );
  // `button` finds by the exact name. `pickBranch` changes only the store and uses the id as the
  // name too, so a test that reads the branch's name finds "gurney", not "Gurney".
  return {
    ...screen,
    button: (name: string) => screen.getByRole("button", { name, exact: true }),
    pickBranch: (branchId: string) => screen.appStore.setState({ currBranch: { branchId, name: branchId } }),
  };
}

export async function addExpense(fields: Partial<Expense>, rrule = "none"): Promise<Expense> {
  // A complete expense of 10 ringgit for towels, dated now. `fields` come last, so a test names
  // only what matters to it. The id "create" stands in until the platform answers with the stored
  // record.
  const expense: Expense = {
    businessId: SALON,
    branchId: BRANCH,
    expenseId: "create",
    categoryId: "laundry",
    currency: "myr",
    description: "Towels",
    amount: 10,
    date: nowInSeconds(),
    ...fields,
  };
  // The rule for repeating is sent in any case, "none" if the test gives no other. The answer
  // wraps the record, and only the record is handed on.
  return (await callPutExpense({ expense, operation: "CREATE", recurringTemplate: { rrule } })).expense;
}

/** The bodies of the calls whose address ends so. */
export const listBodies = ({ sent }: ReturnType<typeof watchCalls>, method: string, ending: string) =>
  sent
    .filter((call) => call.method === method && call.address.endsWith(ending))
    .map(({ body }) => JSON.parse(body));
