import type { RecordStore } from "../RecordStore.ts";

/** What people call the records that show a file. */
const PLACES: Partial<Record<string, string>> = {
  businesses: "business profile",
  branches: "branches",
  members: "team members",
  settings: "website and settings",
  customers: "customer records",
  customerAttributes: "customer fields",
  bookings: "appointments",
  bookingAttributes: "appointment fields",
  formTemplates: "forms",
  formResponses: "signed forms",
  expenses: "expenses",
  services: "services",
  products: "products",
  packages: "packages",
  discounts: "discounts",
  vouchers: "vouchers",
  payments: "payments",
};

/** The files themselves, what has been deleted, and what only tells what was. */
const NOT_CURRENT = ["files", "archivedExpenses", "deleted-packages", "deleted-vouchers", "audit"];
const HISTORIES = ["history", "productHistory", "audit"];

/** Where the file with this path is still needed: the kinds of records that name it, each once. */
export function listFileUses(store: RecordStore, businessId: string, path: string): string[] {
  const isNamed = (record: unknown) =>
    JSON.stringify(record, (field, value) => (HISTORIES.includes(field) ? undefined : value)).includes(path);
  const shelves = store.listShelves(businessId).filter(({ kind }) => !NOT_CURRENT.includes(kind));
  const uses = shelves
    .filter(({ kind, scope }) => store.shelf(kind).list(scope, { mentions: path }).some(isNamed))
    .map(({ kind }) => PLACES[kind] ?? "other records");
  return [...new Set(uses)];
}
