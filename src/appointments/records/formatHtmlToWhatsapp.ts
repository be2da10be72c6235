import { formatHtmlString, isHtmlEmpty } from "../../core/values/htmlTexts.ts";

/** What stands around formatted text in WhatsApp, by the tags that it replaces. */
const MARKS = {
  strong: "*",
  b: "*",
  em: "_",
  i: "_",
  s: "~",
  strike: "~",
  code: "```",
  span: "",
};

const ENTITIES = [
  ["&amp;", "&"],
  ["&lt;", "<"],
  ["&gt;", ">"],
  ["&quot;", '"'],
  ["&#039;", "'"],
  ["&nbsp;", " "],
] as const;

/** A text from the editor in WhatsApp's own marks. */
export function formatHtmlToWhatsapp(html: string | null | undefined): string {
  if (!html || isHtmlEmpty(html)) return "";
  const lines = markInlineText(html)
    .replace(/([^>\n])\s*(?=<(p|h\d|blockquote)\b)/gi, "$1\n\n")
    .replace(/<br\s*\/?>|<hr[^>]*>|<\/(p|pre|h\d)>\s*/gi, "\n");
  const decoded = ENTITIES.reduce(
    (now, [entity, sign]) => now.replaceAll(entity, sign),
    formatHtmlString(writeLists(lines)),
  );
  return decoded.replace(/\n{3,}/g, "\n\n").trim();
}

/** Again and again, as tags may stand inside tags of the same name. */
function markInlineText(html: string): string {
  const marked = Object.entries(MARKS).reduce(
    (now, [tag, mark]) =>
      now.replace(new RegExp(`<${tag}(?:\\s[^>]*)?>(.*?)</${tag}>`, "gis"), `${mark}$1${mark}`),
    html,
  );
  return marked === html ? html : markInlineText(marked);
}

/** The innermost first, as lists may stand inside lists. */
function writeLists(html: string): string {
  const written = html.replace(
    /<([uo])l\b[^>]*>((?:(?!<[uo]l\b).)*?)<\/\1l>/gis,
    (_, kind: string, list: string) => `\n\n${writeItems(list, /o/i.test(kind))}\n\n`,
  );
  return written === html ? html : writeLists(written);
}

const writeItems = (list: string, isNumbered: boolean): string =>
  Array.from(list.matchAll(/<li[^>]*>(.*?)<\/li>/gis), ([, item]) => formatHtmlString(item).trim())
    .filter(Boolean)
    .map((item, place) => `${isNumbered ? `${place + 1}.` : "•"} ${item.replace(/\n+/g, "\n")}`)
    .join("\n");
