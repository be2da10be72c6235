import react from "@vitejs/plugin-react";
import { defineConfig, type Plugin } from "vite";
import { platformPlugin } from "./platform/http/platformPlugin.ts";
import { PLATFORM_FILE } from "./platform/PLATFORM_FILE.ts";
import { buildVersionPlugin } from "./src/core/updates/buildVersionPlugin.ts";
import { iconSpritePlugin } from "./src/design-system/icons/iconSpritePlugin.ts";
import { fullPageLoaderPlugin } from "./src/design-system/loader/fullPageLoaderPlugin.ts";
import { describeDashboard } from "./tools/describeDashboard.ts";
import { editLibraryPlugin } from "./tools/editLibraryPlugin.ts";
import { firstFilesPlugin } from "./tools/firstFilesPlugin.ts";
import { indexPagePlugin } from "./tools/indexPagePlugin.ts";
import { licencesPlugin } from "./tools/licencesPlugin.ts";
import { malayControlTextsPlugin } from "./tools/malayControlTextsPlugin.ts";
import { pageImportsPlugin } from "./tools/pageImportsPlugin.ts";
import { pdfFontsPlugin } from "./tools/pdfFontsPlugin.ts";
import { setOldRecordsAside } from "./tools/setOldRecordsAside.ts";
import { shareRecords } from "./tools/shareRecords.ts";
import { startScriptsPlugin } from "./tools/startScriptsPlugin.ts";

const welcome: Plugin = {
  name: "welcome",
  configureServer(server) {
    setOldRecordsAside(PLATFORM_FILE);
    shareRecords(PLATFORM_FILE);
    server.printUrls = () =>
      console.log(describeDashboard(server.resolvedUrls?.local[0]?.slice(0, -1) ?? ""));
  },
};

/**
 * The kit asks the browser what it knows of languages while it loads, which takes a phone 0.1 s. The dashboard always
 * tells it the language, and speaks none that runs from right to left.
 */
const languagesAsTold = editLibraryPlugin(
  "languages-as-told",
  /react-aria.+i18n.(useDefaultLocale|utils)\./,
  [
    [/Intl\.DateTimeFormat\.supportedLocalesOf\(\[\s*locale\s*\]\)/, "new Intl.Locale(locale)"],
    [/if \(Intl\.Locale\)/, "if (false)"],
  ],
);

/** The kit brings its own few texts in 34 languages. */
const spokenLanguagesOnly = editLibraryPlugin(
  "spoken-languages-only",
  /node_modules\/react-(aria|stately).+\/(?!en-US|zh-CN)[a-z]{2}-[A-Z]{2}\.mjs$/,
  [[/^.*$/s, "export default undefined;"]],
);

/** The date library's languages bring patterns by which it would read written dates, which the dashboard never does. */
const datesOnlyWritten = editLibraryPlugin(
  "dates-only-written",
  /date-fns\/locale\/[^/]+\/_lib\/match\.js$/,
  [[/^.*$/s, "export const match = undefined;"]],
);

/** The router can report how long its steps take, which nobody asks of it. */
const routerWithoutReports = editLibraryPlugin(
  "router-without-reports",
  /react-router.+\/instrumentation\.js$/,
  [
    [/(?<=function consumeInstrumentationClientResultMetaReceiver\(.*\) \{).*?\n\}/s, "}"],
    [/(?<=function getRouteInstrumentationUpdates\(.*\) \{).*?\n\}/s, "}"],
    [/(?<=function instrumentClientSideRouter\(.*\) \{).*?\n\}/s, "}"],
  ],
);

const licences = licencesPlugin();

export default defineConfig(({ command }) => ({
  plugins: [
    react(),
    languagesAsTold,
    spokenLanguagesOnly,
    datesOnlyWritten,
    routerWithoutReports,
    malayControlTextsPlugin(),
    indexPagePlugin(),
    firstFilesPlugin(),
    pageImportsPlugin(),
    pdfFontsPlugin(),
    startScriptsPlugin(),
    buildVersionPlugin(),
    iconSpritePlugin(),
    fullPageLoaderPlugin(),
    licences.ofPage,
    ...(command === "serve" ? [welcome, platformPlugin({ file: PLATFORM_FILE })] : []),
  ],
  optimizeDeps: { rolldownOptions: { plugins: [malayControlTextsPlugin()] } },
  worker: { plugins: () => [licences.ofWorkers] },
  // Builds, pictures and records lie there: none of them is source.
  server: { port: 4400, watch: { ignored: ["**/.local/**"] } },
  build: {
    // The README names them, too.
    target: ["safari17.4", "chrome123", "firefox125"],
    // Beside index.html, because the page worker reads it, and copies and servers leave out what begins with a dot.
    manifest: "built-files.json",
    sourcemap: false,
    rolldownOptions: {
      // The worker keeps its name and place: browsers look there for a newer one.
      input: { index: "index.html", "page-worker": "src/shell/updates/pageWorker.ts" },
      output: {
        // The sign-in and the frame each come in few files: what a browser asks for one by one costs more than it weighs.
        codeSplitting: {
          groups: [
            // Read beside the start's own file, and kept from one version to the next.
            { name: "react", test: /node_modules\/(react|react-dom|scheduler)\/(?!.*server)/, priority: 5 },
            {
              name: "start",
              tags: ["$initial"],
              test: (id) => !/(\.html|main\.tsx|pageWorker\.ts)$/.test(id),
              priority: 4,
            },
            // The frame would take these along, for a popover's file names them, though only an open menu or list uses them.
            {
              name: "collections",
              test: /react-aria-components.+\/(Menu|Collection|SelectionIndicator|SharedElementTransition|Separator)\.mjs|react-(aria|stately)\/dist\/private\/(selection\/|collections\/(?!Hidden)|list\/|tree\/|menu\/(?!useMenuTrigger|intl))/,
              includeDependenciesRecursively: false,
              priority: 3,
            },
            { name: "signed-out", test: /src\/auth\/widgets\//, priority: 2 },
            {
              name: "frame",
              test: /src\/(shell\/(frame\/(?!AppShell)|header\/Page(Layout|Header))|core\/session\/\w+Provider|design-system\/\w+\/(Card|SectionHeader)\.tsx)/,
              priority: 1,
            },
          ],
        },
        entryFileNames: ({ name }) => (name === "page-worker" ? "[name].js" : "assets/[name]-[hash].js"),
      },
    },
  },
}));
