/*
 * Draws a button that shows the label of the current language and opens the language choice in a
 * popover. The label comes from the locale preference, so the button follows whatever is chosen
 * there.
 */
import { useTranslation } from "react-i18next";
import { useLocalePreferences } from "../../../core/preferences/useLocalePreferences.ts";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { PopoverCard } from "../../../design-system/popovers/PopoverCard.tsx";
import { PopoverTrigger } from "../../../design-system/popovers/PopoverTrigger.tsx";
import { LANGUAGE_LABELS } from "../../navigation/controls/LANGUAGE_LABELS.ts";
import styles from "../../navigation/controls/languageLabel.module.css";
import { LanguageChoice } from "../../overlays/LanguageChoice.tsx";

export function LanguagePopoverButton() {
  const { t } = useTranslation();
  const { locale } = useLocalePreferences();
  // The aria-label replaces the visible text for screen readers, so it repeats the language label
  // after the word for "Language".
  return (
    <PopoverTrigger
      placement="bottom start"
      trigger={
        <IconButton
          extraTouchPadding
          className={styles.label}
          aria-label={`${t("Language")}: ${LANGUAGE_LABELS[locale]}`}
        >
          {LANGUAGE_LABELS[locale]}
        </IconButton>
      }
    >
      <PopoverCard>
        <LanguageChoice />
      </PopoverCard>
    </PopoverTrigger>
  );
}
