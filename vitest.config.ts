import react from "@vitejs/plugin-react";
import { playwright } from "@vitest/browser-playwright";
import { defineConfig } from "vitest/config";
import { platformPlugin } from "./platform/http/platformPlugin.ts";
import { iconSpritePlugin } from "./src/design-system/icons/iconSpritePlugin.ts";
import { findChromium } from "./tools/findChromium.ts";

export default defineConfig({
  test: {
    // What a test waits for may take longer on a busy machine.
    expect: { poll: { timeout: 15_000 } },
    testTimeout: 60_000,
    projects: [
      {
        // Rules, tools and the local platform, in plain Node.js.
        test: {
          name: "logic",
          include: ["{contracts,platform,src,tools}/**/*.test.ts"],
          exclude: ["**/*.browser.test.ts"],
          environment: "node",
        },
      },
      {
        // Whatever needs a page: components, storage, the identity client.
        plugins: [react(), iconSpritePlugin(), platformPlugin({})],
        // One file's mistake must not lie over the page of another file's test.
        server: { hmr: { overlay: false } },
        // What only the test library asks for would be found late and reload a running test.
        optimizeDeps: { entries: ["src/**/*.{ts,tsx}"], include: ["react-dom/client"] },
        test: {
          name: "browser",
          include: ["src/**/*.test.tsx", "{src,platform}/**/*.browser.test.ts"],
          browser: {
            enabled: true,
            headless: true,
            screenshotFailures: false,
            provider: playwright({ launchOptions: { executablePath: findChromium() } }),
            instances: [{ browser: "chromium" }],
          },
        },
      },
      {
        // A person's way through the built dashboard.
        test: {
          name: "journeys",
          include: ["journeys/**/*.journey.ts"],
          globalSetup: "journeys/prepareJourneys.ts",
          testTimeout: 120_000,
          environment: "node",
        },
      },
    ],
  },
});
