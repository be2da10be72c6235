// Completes index.html: its start-up scripts are written into it, and its texts come from the settings.
import { createHash } from "node:crypto";
import { build, type HtmlTagDescriptor, type Plugin, type ResolvedConfig } from "vite";
import { readSettings, type Settings } from "../src/core/configuration/settings.ts";

const INLINE_SCRIPT = /<script inline src="(.+?)"><\/script>/g;
const SETTING = /%(\w+)%/g;
/** By them a server's Content-Security-Policy allows the scripts inside the page. */
export const SCRIPT_HASHES = "script-hashes.txt";

/**
 * Builds on Vite's order of calls: the resolved configuration is kept first, the page is completed
 * before Vite's own work on it, and the hashes are taken from the finished page.
 */
export function indexPagePlugin(): Plugin {
  let config: ResolvedConfig;
  return {
    name: "index-page",
    configResolved(resolved) {
      config = resolved;
    },
    transformIndexHtml: {
      order: "pre",
      async handler(html) {
        const settings = readSettings(config.env, "");
        let page = html.replace(SETTING, (text, name) =>
          escapeHtml(settings[name as keyof Settings] ?? text),
        );
        // The tags are searched in the page as it came but replaced in the filled one, so their
        // `src` must not hold a setting.
        for (const [element, file = ""] of html.matchAll(INLINE_SCRIPT)) {
          const script = await bundleScript(config.root + file, config);
          // Minified code may hold `$&` or `$1`, which a replacement string would expand. The tag
          // has no attributes, which is how `generateBundle` finds it again.
          page = page.replace(element, () => `<script>${script}</script>`);
        }
        return { html: page, tags: settings.advertisingPixel ? [countWithoutScripts(settings)] : [] };
      },
    },
    generateBundle: {
      order: "post",
      handler(_, bundle) {
        const page = bundle["index.html"];
        if (page?.type !== "asset") return;
        // A hash covers each character between the tags, spaces too, so a later change to a script
        // would have the browser refuse it under that policy.
        const hashes = [...String(page.source).matchAll(/<script>(.*?)<\/script>/gs)].map(
          ([, script = ""]) => `'sha256-${createHash("sha256").update(script).digest("base64")}'`,
        );
        this.emitFile({ type: "asset", fileName: SCRIPT_HASHES, source: `${hashes.join(" ")}\n` });
      },
    },
  };
}

/** The advertising pixel for browsers that run no scripts. */
function countWithoutScripts({ advertisingPixel }: Settings): HtmlTagDescriptor {
  const query = new URLSearchParams({ id: advertisingPixel, ev: "PageView", noscript: "1" });
  const src = `https://www.facebook.com/tr?${query}`;
  const image = { tag: "img", attrs: { src, alt: "", width: "1", height: "1", hidden: true } };
  return { tag: "noscript", children: [image], injectTo: "body" };
}

/**
 * Runs a second build inside the first and keeps the result in memory. It shares the mode, folders
 * and target of the outer one, but not its plugins.
 */
async function bundleScript(
  file: string,
  { mode, root, envDir, build: { target } }: ResolvedConfig,
): Promise<string> {
  const result = await build({
    configFile: false,
    publicDir: false,
    logLevel: "warn",
    mode,
    root,
    envDir,
    build: {
      write: false,
      target,
      minify: true,
      lib: { entry: file, formats: ["iife"], name: "page" },
    },
  });
  const [bundle] = Array.isArray(result) ? result : [];
  const [chunk] = bundle?.output ?? [];
  if (chunk?.type !== "chunk") throw new Error(`${file} gave no script`);
  // A closing script tag inside a string of the code would end the element early; with the
  // backslash, JavaScript still reads the same string.
  return chunk.code.replaceAll("</script", "<\\/script").trim();
}

const escapeHtml = (text: string) => text.replace(/[&<>"]/g, (character) => `&#${character.charCodeAt(0)};`);
