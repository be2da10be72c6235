import { useTranslation } from "react-i18next";
import { ROUTE_METADATA } from "../../core/addresses/ROUTE_METADATA.ts";
import type { ROUTES } from "../../core/addresses/ROUTES.ts";
import { useCanUserAccessThisPage } from "../../core/permissions/useAccess.ts";
import { switchLanguage } from "../../core/preferences/switchLanguage.ts";
import { LANGUAGE } from "../../core/texts/LANGUAGE.ts";
import { WordMark } from "../../design-system/brand/WordMark.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import styles from "./UnbuiltPage.module.css";

const LANGUAGES = [
  { language: LANGUAGE.EN, name: "English" },
  { language: LANGUAGE.CN, name: "中文" },
  { language: LANGUAGE.MY, name: "Bahasa Melayu" },
];

export interface UnbuiltPageProps {
  /** Without a row in the route metadata the page has no title of its own. */
  href?: ROUTES;
}

/** Stands at every address whose own page is still to come. */
export function UnbuiltPage({ href }: UnbuiltPageProps) {
  const { t, i18n } = useTranslation();
  const { canView } = useCanUserAccessThisPage({ href });

  return (
    <main className={styles.page}>
      <WordMark className={styles.wordMark} />
      <Text $preset="h2" role="heading" aria-level={1}>
        {t(href === undefined ? "PageComingSoon" : ROUTE_METADATA[href].labelKey)}
      </Text>
      <Text className={styles.explanation}>{t(canView ? "PageNotBuiltYet" : "NoAccessToPage")}</Text>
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
