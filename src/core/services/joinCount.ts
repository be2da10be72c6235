import i18next from "i18next";

/** Joins an edited count. It is refused if a till has changed the count meanwhile: 6 may have meant one more than 5. */
export const joinCount = (name: string) => (before: number, stored: number, typed: number) => {
  if (typed === before) return stored;
  if (stored !== before && stored !== typed)
    throw new Error(i18next.t("CountChangedMeanwhile", { name, stored }));
  return typed;
};
