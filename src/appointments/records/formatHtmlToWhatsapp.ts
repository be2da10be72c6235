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
  const text = markInlineText(html)
    .replace(/<\/p>\s*(?=<[uo]l)/gi, "</p>\n\n")
    .replace(/<ul[^>]*>(.*?)<\/ul>/gis, (_, list: string) => writeItems(list, () => "•"))
    .replace(/<ol[^>]*>(.*?)<\/ol>/gis, (_, list: string) => writeItems(list, (place) => `${place + 1}.`))
    .replace(/([^>\n])\s*<p/gi, "$1\n\n<p")
    .replace(/<\/p>\s*<p[^>]*>/gi, "\n")
    .replace(/<br\s*\/?>/gi, "\n");
  const decoded = ENTITIES.reduce(
    (now, [entity, sign]) => now.replaceAll(entity, sign),
    formatHtmlString(text),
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

const writeItems = (list: string, mark: (place: number) => string): string =>
  Array.from(list.matchAll(/<li[^>]*>(.*?)<\/li>/gis), ([, item]) => formatHtmlString(item).trim())
    .filter(Boolean)
    .map((item, place) => `${mark(place)} ${item}`)
    .join("\n");
