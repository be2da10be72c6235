// Serves the icon sprite, and tells the script no more than its address and the names in it.
import type { Plugin } from "vite";
import { drawIconSprite } from "./drawIconSprite.ts";
import { ICON_REGISTRY } from "./ICON_REGISTRY.ts";

const MODULE = "virtual:icon-sprite";
const SERVED_AT = "/icon-sprite.svg";

export function iconSpritePlugin(): Plugin {
  let isBuild = false;
  return {
    name: "icon-sprite",
    configResolved(config) {
      isBuild = config.command === "build";
    },
    configureServer(server) {
      // Drawn once as the server starts; each request is then answered with the same string.
      const sprite = drawIconSprite();
      server.middlewares.use(SERVED_AT, (_request, response) => {
        response.setHeader("Content-Type", "image/svg+xml").end(sprite);
      });
    },
    // The leading `\0` is Rollup's mark for a virtual id, which keeps other plugins from looking
    // for it on disk.
    resolveId: (id) => (id === MODULE ? `\0${MODULE}` : undefined),
    load(id) {
      if (id !== `\0${MODULE}`) return;
      // The names travel as one string that is split when the module runs, so a name may hold
      // neither a blank nor a double quote.
      const names = `export const ICON_NAMES = "${Object.keys(ICON_REGISTRY).join(" ")}".split(" ");`;
      if (!isBuild) return `${names} export const ICON_SPRITE = "${SERVED_AT}";`;
      const file = this.emitFile({ type: "asset", name: "icons.svg", source: drawIconSprite() });
      // Rollup puts the final address of the emitted asset here, which is not known yet while
      // modules load.
      return `${names} export const ICON_SPRITE = import.meta.ROLLUP_FILE_URL_${file};`;
    },
  };
}
