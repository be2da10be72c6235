/*
 * Joins a service's duration, price and places into one line of text in the user's language.
 */
import { useTranslation } from "react-i18next";
import { formatDurationText } from "../../../core/time/durations.ts";
import { useDateLanguage } from "../../../core/time/useDateLanguage.ts";

interface ServiceFacts {
  /** ISO 8601. */
  duration?: string | undefined;
  /** In words. */
  price?: string | undefined;
  /**
   * 0 is left out like a missing number.
   */
  places?: number | undefined;
}

/** Writes "1 hour • RM 80.00 • 1 pax", of those parts that are known. */
export function useServiceFacts() {
  const { t } = useTranslation();
  const locale = useDateLanguage();
  // A plain function, so that lists can call it for each row, where a hook can't be called.
  return ({ duration, price, places }: ServiceFacts): string =>
    [formatDurationText({ duration, t, locale }), price, places && t("paxCountt", { count: places })]
      .filter(Boolean)
      .join(" • ");
}
