// What an article may hold: the list for all stored markup, and what the Markdown parser itself makes.
import type { Options } from "rehype-sanitize";
import {
  isSafeAddress,
  isSafeMediaAddress,
  MARKUP_ATTRIBUTES,
  MARKUP_ELEMENTS,
} from "../markup/allowedMarkup.ts";

/** The parser's names, where they are not those of the markup. */
const PROPERTIES: Record<string, string> = {
  autoplay: "autoPlay",
  colspan: "colSpan",
  playsinline: "playsInline",
  rowspan: "rowSpan",
};

export const ALLOWED_ARTICLE: Options = {
  tagNames: [...MARKUP_ELEMENTS.filter((name) => name !== "subtitle"), "input"],
  attributes: {
    "*": [
      ...MARKUP_ATTRIBUTES.filter((name) => name !== "style").map((name) => PROPERTIES[name] ?? name),
      ["style", /^\s*text-align:\s*\w+;?\s*$/],
    ],
    a: [["id", /^user-content-fn/]],
    li: [["id", /^user-content-fn/]],
    input: ["checked"],
    td: ["align"],
    th: ["align"],
  },
  // A check box of a list, and no other field.
  required: { input: { type: "checkbox", disabled: true } },
  clobber: [],
  protocols: {},
  strip: ["script", "style", "title", "template", "noscript", "iframe", "svg", "math"],
};

/** Takes unsafe addresses away. */
export const keepSafeAddress = (address: string, attribute: string): string | undefined => {
  const isSafe = attribute === "href" ? isSafeAddress : isSafeMediaAddress;
  return isSafe(address) ? address : undefined;
};
