// Serves and builds /fonts/ out of the installed packages. The files are 35 MB, so they pass the bundler by.
import { copyFileSync, createReadStream, linkSync, mkdirSync, rmSync } from "node:fs";
import { join } from "node:path";
import type { Plugin } from "vite";
import { PDF_FONTS } from "../src/design-system/pdf/PDF_FONTS.ts";

const PACKAGES = join(import.meta.dirname, "../node_modules");

export function pdfFontsPlugin(): Plugin {
  return {
    name: "pdf-fonts",
    configureServer(server) {
      for (const { file, source } of PDF_FONTS) {
        server.middlewares.use(`/fonts/${file}`, (_request, response) => {
          createReadStream(join(PACKAGES, source)).pipe(response.setHeader("Content-Type", "font/ttf"));
        });
      }
    },
    writeBundle({ dir = "dist" }) {
      mkdirSync(join(dir, "fonts"), { recursive: true });
      for (const { file, source } of PDF_FONTS) linkOrCopy(join(PACKAGES, source), join(dir, "fonts", file));
    },
  };
}

/** A hard link costs neither time nor room, but cannot cross disks. */
function linkOrCopy(source: string, target: string): void {
  rmSync(target, { force: true });
  try {
    linkSync(source, target);
  } catch {
    copyFileSync(source, target);
  }
}
