import { rmSync } from "node:fs";
import react from "@vitejs/plugin-react";
import { playwright } from "@vitest/browser-playwright";
import { defineConfig } from "vitest/config";
import { platformPlugin } from "./platform/http/platformPlugin.ts";
import { iconSpritePlugin } from "./src/design-system/icons/iconSpritePlugin.ts";
import { launchForTests } from "./tools/findChromium.ts";
import { pdfFontsPlugin } from "./tools/pdfFontsPlugin.ts";
import { LongestFirst } from "./tools/test/LongestFirst.ts";
import { leaveOutSourceMaps } from "./tools/test/leaveOutSourceMaps.ts";
import { listLibraries } from "./tools/test/listLibraries.ts";
import { TEST_FILES } from "./tools/test/TEST_FILES.ts";

// Every file of tests begins at this moment and in this zone, whenever and wherever it runs.
const firstMoment = Date.parse(process.env.TEST_MOMENT ?? "2026-06-10T12:10:00+08:00");
if (Number.isNaN(firstMoment)) throw new Error("TEST_MOMENT is no moment like 2026-12-31T23:59:30+08:00.");
process.env.TZ = "Asia/Kuala_Lumpur";

// Runs side by side would prepare the libraries under each other's pages.
const cacheDir = `node_modules/.vite/run-${process.pid}`;
process.once("exit", () => rmSync(cacheDir, { recursive: true, force: true }));

/** Tests never talk to the services of a deployment: they read no .env file. */
const envDir = false;

/** Most tests are done before a process of their own would have started. */
const sharedProcesses = {
  environment: "node",
  isolate: false,
  setupFiles: ["tools/test/cleanProcess.ts", "tools/test/startClock.ts"],
};

export default defineConfig({
  test: {
    provide: { firstMoment },
    setupFiles: "tools/test/startClock.ts",
    // What a test waits for may take longer on a busy machine.
    expect: { poll: { timeout: 15_000 } },
    testTimeout: 60_000,
    sequence: { sequencer: LongestFirst },
    projects: [
      { envDir, test: { name: "logic", ...TEST_FILES.logic, ...sharedProcesses } },
      {
        envDir,
        plugins: [
          react(),
          leaveOutSourceMaps(),
          iconSpritePlugin(),
          pdfFontsPlugin(),
          platformPlugin({ now: () => firstMoment / 1000 }),
        ],
        cacheDir,
        server: {
          // One file's mistake must not lie over the page of another file's test.
          hmr: { overlay: false },
          // A browser lives for one run, and need not ask for a thousand modules again with every file.
          headers: process.argv.includes("run") ? { "Cache-Control": "max-age=3600, immutable" } : {},
        },
        optimizeDeps: { noDiscovery: true, include: [...listLibraries(), "react-dom/client"] },
        test: {
          name: "browser",
          ...TEST_FILES.browser,
          browser: {
            enabled: true,
            headless: true,
            screenshotFailures: false,
            provider: playwright({ launchOptions: launchForTests() }),
            instances: [{ browser: "chromium" }],
          },
        },
      },
      {
        envDir,
        test: {
          name: "journeys",
          ...TEST_FILES.journeys,
          globalSetup: "journeys/prepareJourneys.ts",
          testTimeout: 120_000,
          ...sharedProcesses,
        },
      },
    ],
  },
});
