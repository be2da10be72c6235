/** Letters and digits of English, and the characters of Chinese, Japanese and Korean names. */
const OTHERS =
  /[^a-z0-9_\-\u{3400}-\u{4DBF}\u{4E00}-\u{9FFF}\u{20000}-\u{2A6DF}\u{2A700}-\u{2B73F}\u{2B740}-\u{2B81F}\u{2B820}-\u{2CEAF}]/gu;

/** What a link to a heading calls it: "What's new?" is "whats-new". */
export const toHeadingId = (heading: string): string =>
  heading
    .toLowerCase()
    .trim()
    .replace(/[\s_]+/g, "-")
    .replace(OTHERS, "")
    .replace(/-{2,}/g, "-")
    .replace(/^-|-$/g, "");
