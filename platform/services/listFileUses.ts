import type { SmartFormTemplate } from "../../contracts/records/SmartForm.ts";
import type { RecordStore } from "../RecordStore.ts";

/** What people call the records that show a file. */
const PLACES: Partial<Record<string, string>> = {
  businesses: "business profile",
  branches: "branches",
  members: "team members",
  settings: "website and settings",
  clientSettings: "website and settings",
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

/** A template whose document was replaced stays stored, and counts only while one of these names it. */
const NAMING_TEMPLATES = [
  "customerAttributes",
  "bookingAttributes",
  "customers",
  "bookings",
  "formResponses",
];

/** Where the file with this path is still needed: the kinds of records that name it, each once. */
export function listFileUses(store: RecordStore, businessId: string, path: string): string[] {
  function isTemplateNamed({ templateId }: Partial<SmartFormTemplate>): boolean {
    const reference = `"templateId":${JSON.stringify(templateId)}`;
    return NAMING_TEMPLATES.some((kind) => findNaming(store, kind, businessId, reference).length > 0);
  }
  const uses = store
    .listShelves(businessId)
    .filter(({ kind }) => !NOT_CURRENT.includes(kind))
    .filter(({ kind, scope }) => {
      const naming = findNaming<object>(store, kind, scope, path);
      return kind === "formTemplates" ? naming.some(isTemplateNamed) : naming.length > 0;
    })
    .map(({ kind }) => PLACES[kind] ?? "other records");
  return [...new Set(uses)];
}

/** The records with this text, unless it stands in their history alone. */
const findNaming = <Stored>(store: RecordStore, kind: string, scope: string, text: string): Stored[] =>
  store
    .shelf<Stored>(kind)
    .list(scope, { mentions: text })
    .filter((record) =>
      JSON.stringify(record, (field, value) => (HISTORIES.includes(field) ? undefined : value)).includes(
        text,
      ),
    );
