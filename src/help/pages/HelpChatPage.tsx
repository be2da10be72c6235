/*
 * Shows the assistant's conversation on a page of its own and asks at once a question handed over
 * in the router's location state. The page makes one chat with useAiChat, gives its sendMessage to
 * useInitialQuestion and the whole chat to ChatThread, so the question handed over and those typed
 * later belong to the same conversation. The order in useInitialQuestion matters: the question is
 * marked as asked, then the location state is dropped, then the question is sent.
 */
import clsx from "clsx";
import { useEffect, useRef } from "react";
import { useTranslation } from "react-i18next";
import { useLocation, useNavigate } from "react-router";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { useAuth } from "../../core/auth/AuthContext.ts";
import { useTessaroScreenBreakpoint } from "../../core/device/useTessaroScreenBreakpoint.ts";
import { useLocalePreferences } from "../../core/preferences/useLocalePreferences.ts";
import { IconButton } from "../../design-system/buttons/IconButton.tsx";
import { PageHeader } from "../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../shell/header/PageLayout.tsx";
import { useAiChat } from "../records/useAiChat.ts";
import { ChatThread } from "../widgets/chat/ChatThread.tsx";
import styles from "./help.module.css";

/** Travels with the address. */
export interface HelpChatState {
  /**
   * The location gives this back untyped, so the type binds only the sender; useInitialQuestion
   * checks again that it holds a string.
   */
  initialQuestion: string;
}

/**
 * Not passed through t, unlike the texts on the page: it goes to useAiChat as context and stays in
 * English whatever the locale.
 */
const CONTEXT = "User opened the dedicated help chat page from the help center.";

/** Answers a question from the help centre, and those that follow. */
export function HelpChatPage() {
  const { t } = useTranslation();
  const { locale } = useLocalePreferences();
  const chat = useAiChat({ locale, context: CONTEXT });
  const { isAuthenticated } = useAuth();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  useInitialQuestion(chat.sendMessage);
  return (
    <PageLayout
      href={ROUTES.HELPS_CHAT}
      headerSlot={
        <PageHeader
          variant="form"
          title={t("AskAi")}
          breadcrumbs={{ items: [{ label: t("Helps"), href: ROUTES.HELPS_MAIN }, { label: t("AskAi") }] }}
          actionsSlot={
            chat.messages.length > 0 && (
              <IconButton iconName="delete" aria-label={t("AiClear")} onPress={chat.clearConversation}>
                {!isSmallScreen && t("AiClear")}
              </IconButton>
            )
          }
        />
      }
    >
      <div className={clsx(styles.chat, isAuthenticated && styles.besideLauncher)}>
        <ChatThread chat={chat} />
      </div>
    </PageLayout>
  );
}

/** Asks it once, and forgets it: neither the way back nor a reload asks again. */
function useInitialQuestion(ask: (question: string) => unknown): void {
  const navigate = useNavigate();
  const { pathname, state } = useLocation();
  // Object() turns a state of null or undefined into an empty object, so a visit without a
  // question yields undefined here instead of throwing.
  const question: unknown = Object(state).initialQuestion;
  // A ref changes at once, without a render. The effect can run again while the old question is
  // still in the location, for instance when ask gets a new identity, and must then find the mark
  // already set. It stays set as long as the page is mounted.
  const isAsked = useRef(false);
  useEffect(() => {
    if (typeof question !== "string" || isAsked.current) return;
    isAsked.current = true;
    // The browser keeps an entry's state across a reload. Replacing the entry by the same path
    // without a state removes the question and adds no step to the history; a query or hash in the
    // address goes too.
    void navigate(pathname, { replace: true });
    ask(question);
  }, [question, pathname, navigate, ask]);
}
