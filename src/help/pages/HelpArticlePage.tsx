/*
 * Shows the help article that the address names by slug and locale, with its tags, summary, text
 * and feedback buttons. The reading decides what is drawn: blocks while loading, a banner on
 * failure, a notice where the article is null, and the article itself once it is there. Within the
 * text, pressing a picture or film opens it in an overlay, and pressing a section link scrolls to
 * its heading.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useParams } from "react-router";
import type { HelpArticle } from "../../../contracts/records/HelpArticle.ts";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { Badge } from "../../design-system/badges/Badge.tsx";
import { ScrollableContainerWithGap } from "../../design-system/display/pageBodies/ScrollableContainerWithGap.tsx";
import { LoadingBlocks } from "../../design-system/loader/LoadingBlocks.tsx";
import type { MediaPress } from "../../design-system/markdown/ArticleEvents.ts";
import { MarkdownRenderer } from "../../design-system/markdown/MarkdownRenderer.tsx";
import { Overlay } from "../../design-system/overlays/Overlay.tsx";
import { ReadingFailure } from "../../design-system/toasts/ReadingFailure.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import { PageHeader } from "../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../shell/header/PageLayout.tsx";
import { toHelpArticleLocale } from "../records/helpLanguages.ts";
import { useHelpArticle } from "../records/useHelpContent.ts";
import { DailyTipBanner } from "../widgets/DailyTipBanner.tsx";
import { ArticleFeedback } from "./ArticleFeedback.tsx";
import styles from "./help.module.css";
import { NoContentFound } from "./NoContentFound.tsx";
import { useArticleFeedback } from "./useArticleFeedback.ts";

/** One article, in its language. */
export function HelpArticlePage() {
  const { t } = useTranslation();
  // Both come from the address as text. The locale is converted before the article is read.
  const { slug = "", locale } = useParams();
  const {
    data: article,
    isLoading,
    error,
    refetch,
  } = useHelpArticle({ slug, locale: toHelpArticleLocale(locale) });
  // Has no id to work with until the article has been read.
  const feedback = useArticleFeedback(article?.articleId);
  // Empty until the article is there; the breadcrumb shows the slug meanwhile.
  const title = article?.title ?? "";
  return (
    <PageLayout
      href={ROUTES.HELPS_ARTICLE}
      toasts={feedback.toasts}
      headerSlot={
        <PageHeader
          variant="form"
          title={title}
          breadcrumbs={{ items: [{ label: t("Helps"), href: ROUTES.HELPS_MAIN }, { label: title || slug }] }}
        />
      }
    >
      <ScrollableContainerWithGap>
        <ReadingFailure failure={error} onRetry={refetch} />
        {isLoading && <LoadingBlocks />}
        {article === null && <NoContentFound leadsBack />}
        {article && (
          <article className={styles.article}>
            <DailyTipBanner />
            <ArticleText article={article} />
            <ArticleFeedback {...feedback} />
          </article>
        )}
      </ScrollableContainerWithGap>
    </PageLayout>
  );
}

/**
 * `tags` may be missing, in which case no row is drawn for them.
 */
function ArticleText({ article: { tags = [], summary, content } }: { article: HelpArticle }) {
  const { t } = useTranslation();
  // Also decides whether the overlay is open: a pressed medium opens it, and closing sets it back
  // to undefined.
  const [media, setMedia] = useState<MediaPress>();
  return (
    <>
      {tags.length > 0 && (
        <div className={styles.tags}>
          {tags.map((tag) => (
            <Badge key={tag} size="small" preset="neutral" i18nLabel={tag} />
          ))}
        </div>
      )}
      <Text $preset="pLarge">{summary}</Text>
      <MarkdownRenderer content={content} onMediaClicked={setMedia} onSectionClicked={openSection} />
      <Overlay
        type="full-media-viewer"
        aria-label={t("Preview")}
        isOpen={media !== undefined}
        setOpen={() => setMedia(undefined)}
      >
        {media?.type === "image" && <img src={media.url} alt={t("Preview")} className={styles.picture} />}
        {media?.type === "video" && (
          <video src={media.url} controls className={styles.film}>
            <track kind="captions" />
          </video>
        )}
      </Overlay>
    </>
  );
}

/** Another place of the same page: the address tells it, and the router has nothing to do. */
function openSection(headingId: string): void {
  const heading = document.getElementById(headingId);
  // Without such a heading the address stays as it is too.
  if (!heading) return;
  heading.scrollIntoView({ behavior: "smooth", block: "start" });
  // Adds a history entry without loading anything. The current state object is passed along
  // because the router keeps its own data there, and a plain null would lose it.
  history.pushState(history.state, "", `#${headingId}`);
}
