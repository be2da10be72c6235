/*
 * Puts the AI chat on a page of its own, with an introduction and a button for a new conversation
 * beside the thread. The page holds no messages itself; it creates the chat in the user's locale
 * and passes it on.
 */
import clsx from "clsx";
import { useTranslation } from "react-i18next";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { useLocalePreferences } from "../../core/preferences/useLocalePreferences.ts";
import { Button } from "../../design-system/buttons/Button.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import { PageHeader } from "../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../shell/header/PageLayout.tsx";
import { useAiChat } from "../records/useAiChat.ts";
import { ChatThread } from "../widgets/chat/ChatThread.tsx";
import styles from "./help.module.css";

/** A page for long conversations with the assistant. */
export function CustomerSupportPage() {
  const { t } = useTranslation();
  const { locale } = useLocalePreferences();
  // The button and the thread must share this one chat: clearing it through the button is meant to
  // show in the thread, and a second call of the hook might not be the same conversation.
  const chat = useAiChat({ locale });
  return (
    <PageLayout
      href={ROUTES.CUSTOMER_SUPPORT}
      headerSlot={<PageHeader iconName="chatHistory" title={t("CustomerSupport")} />}
    >
      <div className={styles.support}>
        <div className={styles.conversations}>
          <Text $preset="h4">{t("AiAssistant")}</Text>
          <Text $colorTheme="subtle">{t("AiAssistantDesc")}</Text>
          <Button iconName="add" onPress={chat.clearConversation}>
            {t("NewConversation")}
          </Button>
        </div>
        <div className={clsx(styles.chat, styles.besideLauncher)}>
          <ChatThread
            chat={chat}
            inputProps={{ placeholder: t("AiHowCanIHelp"), disclaimer: t("AiDisclaimer") }}
          />
        </div>
      </div>
    </PageLayout>
  );
}
