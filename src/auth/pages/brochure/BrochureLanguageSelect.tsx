import { useTranslation } from "react-i18next";
import { Select } from "../../../design-system/selects/Select.tsx";
import { BROCHURE_LANGUAGE_OPTIONS, useBrochureLanguage } from "./useBrochureLanguage.ts";

export function BrochureLanguageSelect() {
  const { t } = useTranslation();
  const { currentLocale, switchLanguage } = useBrochureLanguage();
  return (
    <Select
      variant="small"
      popoverWidth={200}
      placeholder={t("Language")}
      aria-label={t("SelectLanguage")}
      items={BROCHURE_LANGUAGE_OPTIONS}
      selectedKey={currentLocale}
      onSelectionChange={(value) => {
        const option = BROCHURE_LANGUAGE_OPTIONS.find((candidate) => candidate.value === value);
        if (option) switchLanguage(option);
      }}
    />
  );
}
