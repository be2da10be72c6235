/*
 * Lets a visitor choose the language from a small menu. The current language comes from i18next
 * and decides both the button's label and the marked row; a press on a row switches the language
 * and closes the menu.
 */
import clsx from "clsx";
import { useTranslation } from "react-i18next";
import { switchLanguage } from "../../core/preferences/switchLanguage.ts";
import { LANGUAGE } from "../../core/texts/LANGUAGE.ts";
import { IconButton } from "../../design-system/buttons/IconButton.tsx";
import { Icon } from "../../design-system/icons/Icon.tsx";
import styles from "./authMenu.module.css";
import { LatePopover } from "./LatePopover.tsx";

/**
 * Each name is written in its own language and not translated, so that people find theirs whatever
 * the page speaks now.
 */
const AUTH_LANGUAGES = [
  { code: LANGUAGE.EN, label: "English" },
  { code: LANGUAGE.CN, label: "中文" },
  { code: LANGUAGE.MY, label: "Bahasa Melayu" },
];

export interface AuthLanguageDropdownProps {
  /** The icon alone. */
  compact: boolean;
}

export function AuthLanguageDropdown({ compact }: AuthLanguageDropdownProps) {
  const { t, i18n } = useTranslation();
  // A language outside the list, such as "th", is labelled "English" here, although no row is
  // marked for it. The label is part of the button's accessible name even when compact hides it.
  const label = AUTH_LANGUAGES.find(({ code }) => code === i18n.language)?.label ?? "English";

  return (
    <LatePopover
      placement="top start"
      trigger={(isOpen) => (
        <IconButton iconName="website" $size="small" aria-label={`${t("Language")}: ${label}`}>
          {!compact && (
            <>
              {label}
              <Icon iconName={isOpen ? "chevronUp" : "chevronDown"} size="xsmall" />
            </>
          )}
        </IconButton>
      )}
    >
      {(close) =>
        AUTH_LANGUAGES.map(({ code, label }) => (
          <button
            key={code}
            type="button"
            lang={code}
            aria-pressed={code === i18n.language}
            className={clsx(styles.row, code !== i18n.language && styles.unmarked)}
            onClick={() => {
              // The menu closes right after this call and does not wait for a result.
              switchLanguage(code);
              close();
            }}
          >
            <Icon iconName="tick" size="small" />
            {label}
          </button>
        ))
      }
    </LatePopover>
  );
}
