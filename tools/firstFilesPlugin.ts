// Tells the index page which built files the first screen needs.
import type { Plugin, Rolldown } from "vite";
import type { FirstFiles } from "../src/shell/index-page/fetchFirstFiles.ts";

const SOURCES: Record<keyof FirstFiles, string> = {
  frame: "src/shell/frame/AppShell.tsx",
  home: "src/home/pages/HomePage.tsx",
  elsewhere: "src/shell/pages/laterRoutes.ts",
  signIn: "src/auth/pages/SignInPage.tsx",
};

export function firstFilesPlugin(): Plugin {
  return {
    name: "first-files",
    transformIndexHtml: {
      order: "post",
      // The development server gives no bundle, so the lists are empty there.
      handler(page, { bundle = {} }) {
        // Runs after Vite has written its own tags into the page, so what the page loads already
        // is left out.
        const files = Object.entries(SOURCES).map(([name, source]) => [
          name,
          listFiles(bundle, source).filter((file) => !page.includes(file)),
        ]);
        const firstFiles: FirstFiles = Object.fromEntries(files);
        firstFiles.frame.push(...findIconSprite(bundle));
        // As a function, the replacement goes in as it is; in a string, `$&` and the like would be
        // expanded.
        return page.replace("__FIRST_FILES__", () => JSON.stringify(firstFiles));
      },
    },
  };
}

/** What the source's own file imports comes with it. */
function listFiles(bundle: Rolldown.OutputBundle, source: string): string[] {
  const chunks = Object.values(bundle).filter((file) => file.type === "chunk");
  const needed = new Set(chunks.filter(({ facadeModuleId }) => facadeModuleId?.endsWith(source)));
  // A set hands out what is added to it on the way.
  for (const { imports } of needed) {
    // Follows static imports at any depth: if the source's chunk imports B and B imports C, C is
    // reached once the loop comes to B. A chunk met twice stays in the set once, so circles end.
    for (const chunk of chunks) if (imports.includes(chunk.fileName)) needed.add(chunk);
  }
  return [...needed]
    .flatMap(({ fileName, viteMetadata }) => [fileName, ...(viteMetadata?.importedCss ?? [])])
    .map((file) => `/${file}`);
}

const findIconSprite = (bundle: Rolldown.OutputBundle) =>
  Object.values(bundle)
    .filter((file) => file.type === "asset" && file.names.includes("icons.svg"))
    .map(({ fileName }) => `/${fileName}`);
