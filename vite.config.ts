import react from "@vitejs/plugin-react";
import { defineConfig, type Plugin } from "vite";
import { platformPlugin } from "./platform/http/platformPlugin.ts";
import { PLATFORM_FILE } from "./platform/PLATFORM_FILE.ts";
import { buildVersionPlugin } from "./src/core/updates/buildVersionPlugin.ts";
import { iconSpritePlugin } from "./src/design-system/icons/iconSpritePlugin.ts";
import { fullPageLoaderPlugin } from "./src/design-system/loader/fullPageLoaderPlugin.ts";
import { describeDashboard } from "./tools/describeDashboard.ts";
import { indexPagePlugin } from "./tools/indexPagePlugin.ts";

const welcome: Plugin = {
  name: "welcome",
  configureServer(server) {
    server.printUrls = () =>
      console.log(describeDashboard(server.resolvedUrls?.local[0]?.slice(0, -1) ?? ""));
  },
};

export default defineConfig(({ command }) => ({
  plugins: [
    react(),
    indexPagePlugin(),
    buildVersionPlugin(),
    iconSpritePlugin(),
    fullPageLoaderPlugin(),
    ...(command === "serve" ? [platformPlugin({ file: PLATFORM_FILE }), welcome] : []),
  ],
  server: { port: 4400 },
  build: {
    target: "es2022",
    manifest: true,
    sourcemap: false,
    rolldownOptions: {
      // The worker keeps its name and place: browsers look there for a newer one.
      input: { index: "index.html", "page-worker": "src/shell/updates/pageWorker.ts" },
      output: {
        entryFileNames: ({ name }) => (name === "page-worker" ? "[name].js" : "assets/[name]-[hash].js"),
      },
    },
  },
}));
