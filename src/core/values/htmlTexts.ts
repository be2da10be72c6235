// Stored rich text, read as plain text.
type Html = string | null | undefined;

/** Without its tags. What is left is text, never to be drawn as markup. */
export const formatHtmlString = (html: Html): string => (html ?? "").replace(/<[^>]*>/g, "");

const ENTITIES = new Map(Object.entries({ amp: "&", lt: "<", gt: ">", quot: '"', "#39": "'", nbsp: " " }));

/** As a person would read it in one line: paragraphs stay apart, and "&amp;" is "&". Text too, never markup. */
export const readHtmlAsLine = (html: Html): string =>
  formatHtmlString(html?.replace(/<(br|\/(p|li|h\d|div))\b[^>]*>/gi, " "))
    .replace(/&(#?\w+);/g, (entity, name: string) => ENTITIES.get(name) ?? entity)
    .replace(/\s+/g, " ")
    .trim();

/** A picture or a video alone is a text, too. */
export const isHtmlEmpty = (html: Html): boolean =>
  !/<(img|video)\b/i.test(html ?? "") && formatHtmlString(html).replaceAll("&nbsp;", "").trim() === "";
