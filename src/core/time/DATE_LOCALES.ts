// Month names, ordinals, relative times and week rules of each language. All six weigh 8 kB compressed, and
// only screens that show dates load them, so they are simply there and formatting never waits.
import type { Locale } from "date-fns";
import { enUS } from "date-fns/locale/en-US";
import { id } from "date-fns/locale/id";
import { ms } from "date-fns/locale/ms";
import { th } from "date-fns/locale/th";
import { vi } from "date-fns/locale/vi";
import { zhCN } from "date-fns/locale/zh-CN";
import { LANGUAGE } from "../texts/LANGUAGE.ts";

/** The halves of the day as Malaysians write them, and as the browser does in the fields for times. */
const malay: Locale = {
  ...ms,
  localize: {
    ...ms.localize,
    dayPeriod(value, options) {
      if (value === "am") return "PG";
      return value === "pm" ? "PTG" : ms.localize.dayPeriod(value, options);
    },
  },
};

export const DATE_LOCALES: Readonly<Record<LANGUAGE, Locale>> = {
  [LANGUAGE.EN]: enUS,
  [LANGUAGE.CN]: zhCN,
  [LANGUAGE.MY]: malay,
  [LANGUAGE.TH]: th,
  [LANGUAGE.ID]: id,
  [LANGUAGE.VI]: vi,
};
