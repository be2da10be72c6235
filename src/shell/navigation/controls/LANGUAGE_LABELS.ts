import { LANGUAGE } from "../../../core/texts/LANGUAGE.ts";

/** Short enough for a button. */
export const LANGUAGE_LABELS: Record<LANGUAGE, string> = {
  [LANGUAGE.EN]: "en",
  [LANGUAGE.CN]: "中文",
  [LANGUAGE.MY]: "bm",
  [LANGUAGE.TH]: "ไทย",
  [LANGUAGE.ID]: "id",
  [LANGUAGE.VI]: "vi",
};
