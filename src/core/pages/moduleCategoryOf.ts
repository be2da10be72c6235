// Pages are fetched ahead in groups. A page's group follows from words in its module name.
export type ModuleCategory =
  | ("customers" | "checkout" | "appointments" | "settings" | "invoice" | "payments")
  | ("catalogues" | "team" | "reports" | "helps" | "base" | "auth" | "other");

/** The first word that a name contains decides: "Customer Signup Report" belongs to the customers. */
const CATEGORY_WORDS: [word: string, category: ModuleCategory][] = [
  ["customer", "customers"],
  ["checkout", "checkout"],
  ["appointment", "appointments"],
  ["setting", "settings"],
  ["invoice", "invoice"],
  ["payment", "payments"],
  ["catalogue", "catalogues"],
  ["team", "team"],
  ["report", "reports"],
  ["help", "helps"],
  ["dashboard", "base"],
];

export function moduleCategoryOf(moduleName: string): ModuleCategory {
  const name = moduleName.toLowerCase();
  return CATEGORY_WORDS.find(([word]) => name.includes(word))?.[1] ?? "other";
}
