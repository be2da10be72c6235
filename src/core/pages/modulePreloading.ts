// Fetches the code of the pages that a person is likely to open next, without getting in the way of the present one.
import { fetchAhead } from "../device/fetchAhead.ts";
import { type ModuleCategory, moduleCategoryOf } from "./moduleCategoryOf.ts";

interface PreloadOptions {
  /** Higher ones are fetched first. */
  priority: number;
  preloadOnModuleAccess: boolean;
}

interface RegisteredModule {
  importFn: () => Promise<unknown>;
  options: PreloadOptions;
}

export interface PageModuleOptions {
  moduleName: string;
  /** Without one the name decides. */
  moduleCategory?: ModuleCategory;
  preloadOptions?: PreloadOptions;
}

const DEFAULT_OPTIONS: PreloadOptions = { priority: 3, preloadOnModuleAccess: true };

/** Milliseconds from one page's code to the next. */
const PRELOAD_INTERVAL = 100;

/** Which categories are fetched after the start, and when. */
export const MODULE_PRELOAD_SCHEDULE: readonly { name: ModuleCategory; delayMs: number }[] = [
  { name: "base", delayMs: 200 },
  { name: "appointments", delayMs: 500 },
  { name: "checkout", delayMs: 1000 },
];

export const modulePreloadRegistry = new Map<ModuleCategory, RegisteredModule[]>();
const preloadedModuleCategories = new Set<ModuleCategory>();

/** Puts a page's code on the list of its category, which is returned. */
export function registerPageModule(
  importFn: RegisteredModule["importFn"],
  { moduleName, moduleCategory, preloadOptions = DEFAULT_OPTIONS }: PageModuleOptions,
): ModuleCategory {
  const category = moduleCategory ?? moduleCategoryOf(moduleName);
  const registered = modulePreloadRegistry.get(category) ?? [];
  modulePreloadRegistry.set(category, [...registered, { importFn, options: preloadOptions }]);
  return category;
}

/** Once for each category, however often it is asked for. */
export function preloadModuleCategory(category: ModuleCategory): void {
  if (preloadedModuleCategories.has(category)) return;
  preloadedModuleCategories.add(category);
  const wanted = (modulePreloadRegistry.get(category) ?? [])
    .filter(({ options }) => options.preloadOnModuleAccess)
    .sort((one, other) => other.options.priority - one.options.priority);
  for (const [index, { importFn }] of wanted.entries()) {
    setTimeout(() => queueLoad(importFn), index * PRELOAD_INTERVAL);
  }
}

let lastLoad: Promise<unknown> = Promise.resolve();

/** One page at a time: on a slow device, many at once would hold up the page that somebody opens meanwhile. */
function queueLoad(importFn: RegisteredModule["importFn"]): void {
  lastLoad = lastLoad.then(() => fetchAhead(importFn));
}
