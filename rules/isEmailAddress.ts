/** Whether a mail could go there, as far as the text tells. A comma or full stop behind it was typed along. */
export const isEmailAddress = (text: string): boolean =>
  /^[^\s@,;]+@[^\s@,;]+\.[^\s@,;]*[\p{L}\p{M}\p{Nd}]$/u.test(text);
