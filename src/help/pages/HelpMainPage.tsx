/*
 * Offers two ways into the help: a question, typed or picked from the suggestions, and cards for
 * the topics. A question is not answered here; ask hands it to the chat page through the router's
 * state and leaves. The topics are read by Collections, which narrows them to the reader's
 * language unless the switch shared through the language filter context is on. That context has to
 * be provided above this page, or Collections throws while it renders.
 */
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import type { HelpCollection } from "../../../contracts/records/HelpArticle.ts";
import { fillAddress } from "../../core/addresses/fillAddress.ts";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { useLocalePreferences } from "../../core/preferences/useLocalePreferences.ts";
import { Card } from "../../design-system/cards/Card.tsx";
import { ToggleRow } from "../../design-system/choices/ToggleRow.tsx";
import { ColumnLayout } from "../../design-system/display/layouts/ColumnLayout.tsx";
import { ScrollableContainerWithGap } from "../../design-system/display/pageBodies/ScrollableContainerWithGap.tsx";
import { Hero } from "../../design-system/frames/Hero.tsx";
import { Skeleton } from "../../design-system/loader/Skeleton.tsx";
import { ReadingFailure } from "../../design-system/toasts/ReadingFailure.tsx";
import { SectionHeader } from "../../design-system/typography/SectionHeader.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import { PageHeader } from "../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../shell/header/PageLayout.tsx";
import { matchesHelpLocale } from "../records/helpLanguages.ts";
import { useHelpCollections } from "../records/useHelpContent.ts";
import { ChatInput } from "../widgets/chat/ChatInput.tsx";
import { DailyTipBanner } from "../widgets/DailyTipBanner.tsx";
import type { HelpChatState } from "./HelpChatPage.tsx";
import { useHelpsLanguageFilter } from "./HelpsLanguageFilterContext.ts";
import styles from "./help.module.css";

/**
 * Here text is a translation key, not the wording. It is translated at render and used both as
 * label and as value, so the assistant is asked in the language the reader sees, while the id
 * stays the same in every language.
 */
const HELP_SUGGESTED_PROMPTS = [
  { id: "help-prompt-add-customer", text: "HelpPromptAddCustomer" },
  { id: "help-prompt-create-package", text: "HelpPromptCreatePackage" },
  { id: "help-prompt-export-report", text: "HelpPromptExportReport" },
] as const;

/** The way into the help centre: a question to the assistant, or the articles by their topics. */
export function HelpMainPage() {
  const { t } = useTranslation();
  const navigate = useNavigate();

  function ask(text: string) {
    // The annotation ties this object to what HelpChatPage reads back, since the router itself
    // does not check the shape of a state. Outer blanks go: "  How? " travels as "How?".
    const state: HelpChatState = { initialQuestion: text.trim() };
    // The question goes in the history entry's state and so does not appear in the address.
    // HelpChatPage takes it from there and then clears it.
    void navigate(ROUTES.HELPS_CHAT, { state });
  }

  return (
    <PageLayout href={ROUTES.HELPS_MAIN} headerSlot={<PageHeader iconName="help" title="" />}>
      <ScrollableContainerWithGap>
        <Hero
          title={t("HowCanWeHelp")}
          body={
            <div className={styles.ask}>
              <ChatInput
                onSendMessage={ask}
                inputProps={{ placeholder: t("AskAnyQuestion"), autoFocus: false }}
                suggestedPrompts={HELP_SUGGESTED_PROMPTS.map(({ id, text }) => ({
                  id,
                  label: t(text),
                  value: t(text),
                }))}
              />
            </div>
          }
        />
        <DailyTipBanner />
        <Collections />
      </ScrollableContainerWithGap>
    </PageLayout>
  );
}

/**
 * Reads all the topics once and filters them here, so turning the switch changes what is shown
 * without asking the service with other parameters.
 */
function Collections() {
  const { t } = useTranslation();
  const { locale } = useLocalePreferences();
  // The choice lives in HelpsLayout, not here, so it outlasts this page and is still there when
  // the reader comes back from a topic.
  const { showAllLanguages, setShowAllLanguages } = useHelpsLanguageFilter();
  // The empty default lets the filter below run while nothing has been read. Because of it an
  // empty list proves nothing by itself, which is why the "NoResults" text also waits for
  // isSuccess.
  const { data = [], isLoading, isSuccess, error, refetch } = useHelpCollections();
  // With the switch off, a reader of zh-CN keeps topics in zh-TW and those without a locale, but
  // not those in en. If the filter removes every topic, "NoResults" appears although the service
  // did return some.
  const shown = data.filter((collection) => showAllLanguages || matchesHelpLocale(collection, locale));
  return (
    <section className={styles.section}>
      <SectionHeader
        actions={
          <div className={styles.switch}>
            <ToggleRow
              isAtEnd
              $preset="p"
              label={t("AllLanguages")}
              isSelected={showAllLanguages}
              onChange={setShowAllLanguages}
            />
          </div>
        }
      >
        {t("BrowseByCollection")}
      </SectionHeader>
      <ReadingFailure failure={error} onRetry={refetch} />
      <ColumnLayout minColumnWidth={260}>
        {isLoading && [1, 2, 3].map((place) => <Skeleton key={place} skeletonMinHeight={120} />)}
        {shown.map((collection) => (
          <CollectionCard key={collection.collectionId} collection={collection} />
        ))}
        {isSuccess && shown.length === 0 && (
          <Text $colorTheme="subtle" className={styles.nothing}>
            {t("NoResults")}
          </Text>
        )}
      </ColumnLayout>
    </section>
  );
}

function CollectionCard({ collection }: { collection: HelpCollection }) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  // The ids serve only for the count that stands in for a missing or empty summary: three ids give
  // "3" and the translated word, and no list at all gives "0" instead of an error.
  const { collectionId, title, summary, articleIds = [] } = collection;
  return (
    <Card
      header={`${title} →`}
      onPress={() => void navigate(fillAddress(ROUTES.HELPS_COLLECTION, { collectionId }))}
    >
      {summary || `${articleIds.length} ${t("articles")}`}
    </Card>
  );
}
