/*
 * Draws a title, a note that the page is not built yet, and buttons to change the language, all
 * without reading the session. `UnbuiltPage` shows it when there is no `AppContext`.
 */
import { useTranslation } from "react-i18next";
import { switchLanguage } from "../../core/preferences/switchLanguage.ts";
import { LANGUAGE } from "../../core/texts/LANGUAGE.ts";
import { WordMark } from "../../design-system/brand/WordMark.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import styles from "./UnbuiltPublicPage.module.css";

/**
 * Each name is written in its own language and does not go through `t`, so that people find theirs
 * whatever language is on.
 */
const LANGUAGES = [
  { language: LANGUAGE.EN, name: "English" },
  { language: LANGUAGE.CN, name: "中文" },
  { language: LANGUAGE.MY, name: "Bahasa Melayu" },
];

export interface UnbuiltPublicPageProps {
  /**
   * Drawn as it is: the caller hands over the translated text, not a key.
   */
  title: string;
}

/** For people without the frame of the signed-in pages around them. */
export function UnbuiltPublicPage({ title }: UnbuiltPublicPageProps) {
  const { t, i18n } = useTranslation();
  return (
    <main className={styles.page}>
      <WordMark className={styles.wordMark} />
      <Text $preset="h2" role="heading" aria-level={1}>
        {title}
      </Text>
      <Text className={styles.explanation}>{t("PageNotBuiltYet")}</Text>
      <div className={styles.languages}>
        {LANGUAGES.map(({ language, name }) => (
          <button
            key={language}
            type="button"
            lang={language}
            className={styles.language}
            aria-pressed={i18n.resolvedLanguage === language}
            onClick={() => switchLanguage(language)}
          >
            {name}
          </button>
        ))}
      </div>
    </main>
  );
}
