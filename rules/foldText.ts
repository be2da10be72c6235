const NOT_ASCII = /[^\0-\x7f]/;
/** Each keyboard has its own. Some would come apart into a blank and a mark. */
const APOSTROPHES = /[`´‘’‛ʻʼ′＇]/g;
const BLANKS = /\s{2,}|[^\S ]/g;
/** Accents of Latin letters and the tone marks of Thai; its vowels are marks too, and count. */
const MARKS = /[\u0300-\u036f\u0e48-\u0e4b]/g;
/** Letters that people leave out on their keyboard, but that do not come apart into a letter and a mark. */
const LETTERS: Record<string, string> = { đ: "d", ø: "o", ł: "l", ß: "ss", æ: "ae", œ: "oe" };

/** As searches compare texts: whatever their case, accents, apostrophes and runs of blanks. */
export function foldText(text: string): string {
  const tidy = text.replace(APOSTROPHES, "'").replace(BLANKS, " ");
  if (!NOT_ASCII.test(tidy)) return tidy.toLowerCase();
  const plain = tidy.normalize("NFKD").replace(MARKS, "").toLowerCase();
  return plain.replace(/[đøłßæœ]/g, (letter) => LETTERS[letter] ?? letter);
}
