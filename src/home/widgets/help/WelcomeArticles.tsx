/*
 * Draws a card of help articles, found by a help search with an empty text in the user's locale.
 * The result is used in two ways: its data becomes the suggestion cards, and a reading made from
 * the same query decides about the placeholders and the notice of trouble. Pressing a card goes to
 * that article's page.
 */
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { buildHelpArticleLink } from "../../../core/addresses/recordLinks.ts";
import { useLocalePreferences } from "../../../core/preferences/useLocalePreferences.ts";
import { HelpSuggestionCard } from "../../../design-system/chat/HelpSuggestionCard.tsx";
import { InfoCard } from "../../../design-system/display/cards/InfoCard.tsx";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { Skeleton } from "../../../design-system/loader/Skeleton.tsx";
import { useHelpSearch } from "../../../help/records/useHelpSearch.ts";
import { toReading } from "../../records/Reading.ts";
import { isAwaited, ReadingTrouble } from "../Answered.tsx";
import styles from "./WelcomeArticles.module.css";

/** What to read first. */
export function WelcomeArticles() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { locale: language } = useLocalePreferences();
  const { data, refetch, ...query } = useHelpSearch("", language);
  const reading = toReading(data, query, refetch);
  // Undefined data means that nothing has arrived, so the trouble stands alone; an empty list is
  // an answer, and gets the empty state instead. An article whose locale is missing or empty is
  // linked in the user's.
  return (
    <InfoCard iconName="hello" title={t("WelcomeOrvella")} description={t("WelcomeOrvellaDesc")}>
      <ReadingTrouble reading={reading} isAlone={data === undefined} />
      <div className={styles.row}>
        {isAwaited(reading) &&
          [1, 2, 3].map((place) => <Skeleton key={place} style={{ width: 180, height: 180 }} />)}
        {data?.map((article) => (
          <HelpSuggestionCard
            key={article.slug}
            variant="suggestion-large"
            item={article}
            onClick={() =>
              void navigate(buildHelpArticleLink({ slug: article.slug, locale: article.locale || language }))
            }
          />
        ))}
      </div>
      {data?.length === 0 && <EmptyState title={t("NoResults")} style={{ minHeight: 200 }} />}
    </InfoCard>
  );
}
