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

/** Refuses an edited count if a till has changed it meanwhile. */
export function requireSameCount(name: string, edit: CountEdit): void {
  if (isOvertaken(edit)) throw new Error(i18next.t("CountChangedMeanwhile", { name, stored: edit.stored }));
}

/** 6 may have meant one more than 5. */
export const isOvertaken = ({ before, stored, typed }: CountEdit): boolean =>
  stored !== before && stored !== typed;
