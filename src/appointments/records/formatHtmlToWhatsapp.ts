import { formatHtmlString, isHtmlEmpty } from "../../core/values/htmlTexts.ts";

/** What stands around formatted text in WhatsApp, by the tags that it replaces. */
const MARKS: Record<string, string> = {
  strong: "*",
  b: "*",
  em: "_",
  i: "_",
  s: "~",
  strike: "~",
  code: "```",
  span: "",
};

const TAGS = Object.keys(MARKS).join("|");
const INNERMOST = new RegExp(`<(${TAGS})(?:\\s[^>]*)?>((?:(?!<(?:${TAGS})\\b).)*?)</\\1>`, "gis");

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
  const lines = markInlineText(writeLinks(html))
    .replace(/([^>\n])\s*(?=<(p|h\d|blockquote)\b)/gi, "$1\n\n")
    .replace(/<br\s*\/?>|<hr[^>]*>|<\/(p|pre|h\d)>\s*/gi, "\n");
  const decoded = ENTITIES.reduce(
    (now, [entity, sign]) => now.replaceAll(entity, sign),
    formatHtmlString(writeLists(lines)),
  );
  return decoded.replace(/\n{3,}/g, "\n\n").trim();
}

/** The address follows the words. What goes on without a blank, as in Chinese, would become a part of it. */
const writeLinks = (html: string): string =>
  html.replace(
    /<a\s[^>]*?\bhref="(https?:[^"]+)"[^>]*>(.*?)<\/a>(?=(<(?!\/|br)|[^\s<.,;:!?)])?)/gis,
    (_, address: string, words: string, next = "") =>
      toBareAddress(words) === toBareAddress(address) ? words : `${words.trimEnd()} ${address}${next && " "}`,
  );

const toBareAddress = (text: string): string =>
  formatHtmlString(text).replace(/^\s*(https?:\/\/)?|[\s/]*$/gi, "");

/** The innermost first, as tags may stand inside tags of the same name. */
function markInlineText(html: string): string {
  const marked = html.replace(INNERMOST, (_, tag: string, text: string) =>
    markLines(text, MARKS[tag.toLowerCase()] ?? ""),
  );
  return marked === html ? html : markInlineText(marked);
}

/** Phones show a mark as it is if a blank stands inside it, or the end of a line. */
const markLines = (text: string, mark: string): string =>
  text
    .split(/(<br\s*\/?>)/i)
    .map((line, place) =>
      place % 2 === 0
        ? line.replace(/^((?:\s|&nbsp;)*)((?!\s|&nbsp;).+?)((?:\s|&nbsp;)*)$/s, `$1${mark}$2${mark}$3`)
        : line,
    )
    .join("");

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
