import i18next from "i18next";

interface CountEdit {
  before: number;
  stored: number;
  typed: number;
}

/** Joins an edited count. */
export const joinCount = (name: string) => (before: number, stored: number, typed: number) => {
  if (typed === before) return stored;
  requireSameCount(name, { before, stored, typed });
  return typed;
};

/** Refuses an edited count if a till has changed it meanwhile: 6 may have meant one more than 5. */
export function requireSameCount(name: string, { before, stored, typed }: CountEdit): void {
  if (stored === before || stored === typed) return;
  throw new Error(i18next.t("CountChangedMeanwhile", { name, stored }));
}
