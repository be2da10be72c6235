// Hides phone numbers and e-mail addresses. What is left tells customers apart, and matches a number read out loud.

const NOTHING = "-";
const SHOWN = 4;
const FEWEST_ASTERISKS = 2;

type Contact = string | null | undefined;

export const maskText = (text: Contact): string => (text ? hide(text) : NOTHING);

export const maskPhone = (text: Contact): string => (text ? hide(text.replace(/\D/g, "")) : NOTHING);

export function maskEmail(text: Contact): string {
  const at = text?.indexOf("@") ?? -1;
  if (!text || at < 0) return maskText(text);
  return hide(text.slice(0, at)) + text.slice(at);
}

/** Of a short text only the last character shows, of a single one nothing. */
function hide(text: string): string {
  const { length } = text;
  if (length > SHOWN) return "*".repeat(length - SHOWN) + text.slice(-SHOWN);
  return "*".repeat(Math.max(FEWEST_ASTERISKS, length - 1)) + text.slice(1).slice(-1);
}
