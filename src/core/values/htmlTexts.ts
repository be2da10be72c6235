// Stored rich text, read as plain text.
type Html = string | null | undefined;

/** Without its tags. What is left is text, never to be drawn as markup. */
export const formatHtmlString = (html: Html): string => (html ?? "").replace(/<[^>]*>/g, "");

export const isHtmlEmpty = (html: Html): boolean =>
  formatHtmlString(html).replaceAll("&nbsp;", "").trim() === "";
