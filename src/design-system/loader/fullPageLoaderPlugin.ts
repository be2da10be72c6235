// Writes the full-page loader into the index page, so that it moves before any script has run.
import { readFileSync } from "node:fs";
import { createElement } from "react";
import { renderToStaticMarkup } from "react-dom/server";
import type { Plugin } from "vite";
import { PALETTE_HEX } from "../tokens/PALETTE.ts";
import { FullPageLoader } from "./FullPageLoader.tsx";

const STYLES = new URL("./fullPageLoader.css", import.meta.url);

// The two tokens that the loader needs before the program declares them all.
const FIRST_TOKENS = `
:root { --color-brand-green: ${PALETTE_HEX.brandGreen}; --color-background-default-default: ${PALETTE_HEX.WHITE}; }
html[data-theme="dark"] { --color-background-default-default: ${PALETTE_HEX.BLACK}; }
`;

export function fullPageLoaderPlugin(): Plugin {
  return {
    name: "full-page-loader",
    transformIndexHtml: {
      order: "pre",
      handler(page) {
        const styles = `<style>${FIRST_TOKENS}${readFileSync(STYLES, "utf8")}</style>`;
        const loader = renderToStaticMarkup(createElement(FullPageLoader));
        return page.replace("</head>", () => `${styles}</head>`).replace("</body>", () => `${loader}</body>`);
      },
    },
  };
}
