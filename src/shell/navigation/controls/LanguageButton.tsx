/*
 * Shows the current language as a short label on a button that opens the language drawer.
 */
import { useTranslation } from "react-i18next";
import { useLocalePreferences } from "../../../core/preferences/useLocalePreferences.ts";
import { useAppStore } from "../../../core/session/AppContext.ts";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { LANGUAGE_LABELS } from "./LANGUAGE_LABELS.ts";
import styles from "./languageLabel.module.css";

export function LanguageButton() {
  const { t } = useTranslation();
  // The locale is the key into LANGUAGE_LABELS, whose type demands a label for each LANGUAGE, so a
  // language added without one fails type checking.
  const { locale } = useLocalePreferences();
  const setOpenedModal = useAppStore((state) => state.setOpenedModal);
  return (
    <SolidButton
      $size="small"
      $color="subtle"
      className={styles.label}
      aria-label={`${t("Language")}: ${LANGUAGE_LABELS[locale]}`}
      onPress={() => setOpenedModal("LANGUAGE_DRAWER", true)}
    >
      {LANGUAGE_LABELS[locale]}
    </SolidButton>
  );
}
