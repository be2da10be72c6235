/*
 * Offers the brochure's languages in a small select that is loaded on demand. It holds no choice
 * itself: the current language comes in from outside, and a pick is only passed on.
 */
import { useTranslation } from "react-i18next";
import { LANGUAGE } from "../../../core/texts/LANGUAGE.ts";
import { loadOnDemand } from "../../../design-system/behaviour/loadOnDemand.tsx";
import { PartNotLoaded } from "../../../design-system/loader/PartNotLoaded.tsx";

/**
 * Each label is in its own language and is not translated, so that readers find theirs whatever
 * the page is showing.
 */
const BROCHURE_LANGUAGE_OPTIONS = [
  { value: LANGUAGE.EN, label: "English" },
  { value: LANGUAGE.CN, label: "简体中文" },
  { value: LANGUAGE.MY, label: "Bahasa Melayu" },
];
type LanguageOption = (typeof BROCHURE_LANGUAGE_OPTIONS)[number];

/** It stands at the foot of the page, which need not wait for it. */
const LateSelect = loadOnDemand(
  async () => (await import("../../../design-system/selects/Select.tsx")).Select<LanguageOption>,
  { fallback: <span />, Failure: PartNotLoaded },
);

/**
 * The select moves to a new choice only when the owner passes it back as currentLocale.
 */
export interface BrochureLanguageSelectProps {
  currentLocale: LANGUAGE;
  onSwitch: (locale: LANGUAGE) => void;
}

export function BrochureLanguageSelect({ currentLocale, onSwitch }: BrochureLanguageSelectProps) {
  const { t } = useTranslation();
  return (
    <LateSelect
      variant="small"
      popoverWidth={200}
      placeholder={t("Language")}
      aria-label={t("SelectLanguage")}
      items={BROCHURE_LANGUAGE_OPTIONS}
      selectedKey={currentLocale}
      onSelectionChange={onSwitch}
    />
  );
}
