/*
 * Welcomes a visitor and offers three languages as buttons. A press stores the choice in local
 * storage and changes the language of the running page; the pressed state then follows the
 * language that i18n has resolved.
 */
import { useTranslation } from "react-i18next";
import { saveLocalItem } from "../core/storage/localItems.ts";
import { LANGUAGE } from "../core/texts/LANGUAGE.ts";
import { LOCALE_PREFERENCES_KEY } from "../core/texts/readInterfaceLanguage.ts";
import { WordMark } from "../design-system/brand/WordMark.tsx";
import { Text } from "../design-system/typography/Text.tsx";
import styles from "./FrontPage.module.css";

/**
 * Each name is written in its own language and not translated, so it can be read whatever language
 * the page is in.
 */
const CHOICES = [
  { language: LANGUAGE.EN, name: "English" },
  { language: LANGUAGE.CN, name: "中文" },
  { language: LANGUAGE.MY, name: "Bahasa Melayu" },
];

export function FrontPage() {
  const { t, i18n } = useTranslation();

  function choose(language: LANGUAGE) {
    // Stored as JSON, so the language code has quotes around it.
    saveLocalItem(LOCALE_PREFERENCES_KEY, JSON.stringify(language));
    // Not awaited, because `useTranslation` renders the page again once the language has changed.
    void i18n.changeLanguage(language);
  }

  return (
    <main className={styles.page} lang={i18n.language}>
      <WordMark className={styles.wordMark} />
      <Text $preset="h2" className={styles.welcome} role="heading" aria-level={1}>
        {t("FrontPageWelcome")}
      </Text>
      <div className={styles.languages}>
        {CHOICES.map(({ language, name }) => (
          <button
            key={language}
            type="button"
            lang={language}
            className={styles.language}
            aria-pressed={i18n.resolvedLanguage === language}
            onClick={() => choose(language)}
          >
            {name}
          </button>
        ))}
      </div>
    </main>
  );
}
