import { useEffect } from "react";
import { useLocation } from "react-router";
import { fetchAhead } from "../../core/device/fetchAhead.ts";
import { getNetworkQuality } from "../../core/device/getNetworkQuality.ts";
import { isStandaloneDisplay } from "../../core/device/platformInfo.ts";
import { isServiceWorkerSupported, requestModulePreload } from "../../core/device/serviceWorker.ts";
import type { ModuleCategory } from "../../core/pages/moduleCategoryOf.ts";
import { MODULE_PRELOAD_SCHEDULE, preloadModuleCategory } from "../../core/pages/modulePreloading.ts";
import { getPrecacheModuleForPath } from "./getPrecacheModuleForPath.ts";
import { laterPages } from "./laterPages.ts";

/** Milliseconds from a visit to the code of the pages around it. */
const VISIT_DELAY = { usual: 300, eager: 100 };

const SHORTEST_START_DELAY = 100; // milliseconds

/** Fetches the code of the pages that people use most, and of those around each page that is visited. */
export function ModulePreloader() {
  const { pathname } = useLocation();
  useEffect(() => void preloadAfterStart(), []);
  useEffect(() => void preloadAround(pathname), [pathname]);
  return null;
}

const visited = new Set<ModuleCategory>();

async function preloadAfterStart() {
  const isEager = await isWorthHurry();
  for (const { name, delayMs } of MODULE_PRELOAD_SCHEDULE) {
    setTimeout(() => preload(name), isEager ? Math.max(SHORTEST_START_DELAY, delayMs / 2) : delayMs);
  }
}

async function preloadAround(pathname: string) {
  const category = getPrecacheModuleForPath(pathname);
  if (category === null || visited.has(category)) return;
  visited.add(category);
  const isEager = await isWorthHurry();
  setTimeout(() => preload(category), isEager ? VISIT_DELAY.eager : VISIT_DELAY.usual);
}

function preload(category: ModuleCategory) {
  visited.add(category);
  void fetchAhead(() => laterPages.add().then(() => preloadModuleCategory(category)));
  const hasWorker = isServiceWorkerSupported() && navigator.serviceWorker.controller !== null;
  if (isStandaloneDisplay() && hasWorker) void requestModulePreload(category);
}

/** Whoever has installed the dashboard uses it all day. */
const isWorthHurry = async () => isStandaloneDisplay() && (await getNetworkQuality()) === "fast";
