// The start would list every script of every page, to ask for them all at once, and so grow with each new page.
// Here a page's own file lists them instead: they come one request later, and still all at once.
import { basename } from "node:path";
import type { Plugin, Rolldown } from "vite";

/** The start itself, and the addresses that follow it. */
const isStart = (file: string) => /^(start|laterRoutes)-/.test(basename(file));

export function pageImportsPlugin(): Plugin {
  return {
    name: "page-imports",
    apply: "build",
    config: () => ({
      build: {
        modulePreload: {
          resolveDependencies: (_, scripts, { hostId }) => (isStart(hostId) ? [] : scripts),
        },
      },
    }),
    generateBundle: {
      order: "post",
      handler(_, bundle) {
        const pages = Object.keys(bundle)
          .filter(isStart)
          .flatMap((file) => findChunk(bundle, file)?.dynamicImports ?? []);
        for (const page of new Set(pages.flatMap((file) => findChunk(bundle, file) ?? []))) {
          // Behind the page's own imports, which have run them by then: the order stays as it is.
          page.code += listIndirectImports(bundle, page)
            .map((file) => `\nimport"./${basename(file)}";`)
            .join("");
        }
      },
    },
  };
}

function listIndirectImports(bundle: Rolldown.OutputBundle, page: Rolldown.OutputChunk): string[] {
  const needed = new Set(page.imports);
  // A set hands out what is added to it on the way.
  for (const file of needed) for (const next of findChunk(bundle, file)?.imports ?? []) needed.add(next);
  return [...needed].filter((file) => !page.imports.includes(file) && findChunk(bundle, file));
}

function findChunk(bundle: Rolldown.OutputBundle, file: string): Rolldown.OutputChunk | undefined {
  const built = bundle[file];
  return built?.type === "chunk" ? built : undefined;
}
