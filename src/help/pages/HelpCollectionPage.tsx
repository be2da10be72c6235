/*
 * Reads the topic named by collectionId in the address and lists its articles as cards, each
 * leading to the article's own address. A single body covers all stages: skeletons while loading,
 * a failure with a retry, a topic that does not exist, one without articles, and the list. The
 * stages are told apart by the values of useHelpCollection alone, so the page keeps no state of
 * its own.
 */
import { useTranslation } from "react-i18next";
import { useNavigate, useParams } from "react-router";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { buildHelpArticleLink } from "../../core/addresses/recordLinks.ts";
import { useLocalePreferences } from "../../core/preferences/useLocalePreferences.ts";
import { HelpSuggestionCard } from "../../design-system/chat/HelpSuggestionCard.tsx";
import { ScrollableContainerWithGap } from "../../design-system/display/pageBodies/ScrollableContainerWithGap.tsx";
import { Skeleton } from "../../design-system/loader/Skeleton.tsx";
import { ReadingFailure } from "../../design-system/toasts/ReadingFailure.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import { PageHeader } from "../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../shell/header/PageLayout.tsx";
import { useHelpCollection } from "../records/useHelpContent.ts";
import { NoContentFound } from "./NoContentFound.tsx";

/** The articles of one topic. */
export function HelpCollectionPage() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  // Renamed because each article below brings a locale of its own. The link prefers the article's
  // locale and falls back to the reader's language when that is missing or empty.
  const { locale: language } = useLocalePreferences();
  // The markup tells null from undefined. Null brings NoContentFound with the way back, a topic
  // with no articles brings it without, and undefined brings neither, so a page that is still
  // loading does not claim to be empty.
  const { data: collection, isLoading, error, refetch } = useHelpCollection(useParams().collectionId);
  // Covers null and undefined alike, so the header can be drawn with an empty title and the list
  // mapped over nothing before the topic is there. The defaults replace undefined only.
  const { title = "", summary, articles = [] } = collection ?? {};
  return (
    <PageLayout
      href={ROUTES.HELPS_COLLECTION}
      headerSlot={
        <PageHeader
          variant="form"
          title={title}
          breadcrumbs={{ items: [{ label: t("Helps"), href: ROUTES.HELPS_MAIN }, { label: title }] }}
        />
      }
    >
      <ScrollableContainerWithGap>
        <ReadingFailure failure={error} onRetry={refetch} />
        {summary && <Text>{summary}</Text>}
        {isLoading && [1, 2].map((place) => <Skeleton key={place} skeletonMinHeight={120} />)}
        {collection === null && <NoContentFound leadsBack />}
        {collection && articles.length === 0 && <NoContentFound />}
        {articles.map(({ articleId, slug, title, summary, tags = [], locale }) => (
          <HelpSuggestionCard
            key={articleId}
            variant="large-expanded"
            type="help-article"
            item={{ slug, title, summary, tags, locale, contentType: "help-article" }}
            tags={tags}
            onClick={() => void navigate(buildHelpArticleLink({ slug, locale: locale || language }))}
          />
        ))}
      </ScrollableContainerWithGap>
    </PageLayout>
  );
}
