const ESCAPES: Record<string, string> = { "&": "&amp;", "<": "&lt;", ">": "&gt;", '"': "&quot;" };

/** A sent message as markup: its line breaks, and in italics what stands between two underscores. */
export const formatMessageContent = (content = ""): string =>
  content
    .replace(/[&<>"]/g, (sign) => ESCAPES[sign] ?? sign)
    .replaceAll("\n", "<br>")
    // A link may have underscores of its own.
    .replace(/(?<!\w)_(.*?)_(?!\w)/gs, "<em>$1</em>");
