const PLAIN_FORMS: Record<string, string> = {
  "\u2018": "'",
  "\u2019": "'",
  "\u2032": "'",
  "\u201c": '"',
  "\u201d": '"',
  "\u2033": '"',
  "\u2013": "-",
  "\u2014": "-",
  "\u2212": "-",
  "™": "(TM)",
  "®": "(R)",
  "©": "(C)",
  "…": "...",
  "°": " deg",
  "€": "EUR",
  "£": "GBP",
  "¥": "JPY",
};

/** A text as a thermal printer can show it. The mode "ascii" also takes the accents off Latin letters. */
export function sanitizeThermalText(
  text: string | null | undefined,
  mode: "china" | "ascii" = "china",
): string {
  const plain = (text ?? "")
    .replace(/<br\s*\/?>/gi, "\n")
    // Not "< 40 C".
    .replace(/<[a-z/!][^>]*>/gi, "")
    .replace(/[\u00a0\t]/g, " ")
    .replace(/[^ -~]/g, (character) => PLAIN_FORMS[character] ?? character);
  return (mode === "ascii" ? plain.normalize("NFD").replace(/[\u0300-\u036f]/g, "") : plain)
    .replace(/[^\n\r -~\u0080-\uffff]/g, "")
    .replace(/\n{3,}/g, "\n\n")
    .replace(/ +/g, " ")
    .replace(/^ | $/gm, "")
    .trim();
}
