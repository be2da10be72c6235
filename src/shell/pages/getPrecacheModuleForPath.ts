import type { ModuleCategory } from "../../core/pages/moduleCategoryOf.ts";

const CATEGORIES: [prefix: string, category: ModuleCategory][] = [
  ["/customers", "customers"],
  ["/checkout", "checkout"],
  ["/appointments", "appointments"],
  ["/settings", "settings"],
  ["/e-invoice", "invoice"],
  ["/payments", "payments"],
  ["/catalogues", "catalogues"],
  ["/team", "team"],
  ["/reports", "reports"],
  ["/helps", "helps"],
  ["/dashboard", "base"],
];

/** The group of pages that somebody at this address is likely to open next. */
export const getPrecacheModuleForPath = (path: string): ModuleCategory | null =>
  CATEGORIES.find(([prefix]) => path.startsWith(prefix))?.[1] ?? null;
