/*
 * Shows one of two things: an open letter to the support, or the conversation with its input box.
 * The chat object from the caller holds the messages, the draft and the open letter, so all of
 * them outlast this component when it is unmounted. A suggestion either sends a prompt or opens a
 * letter, and the feedback row under the last answer opens letters through the same compose
 * function.
 */
import { Fragment, useEffect, useLayoutEffect, useRef } from "react";
import { useTranslation } from "react-i18next";
import { ActionItem } from "../../../design-system/display/actions/ActionItem.tsx";
import { prepareMarkdown } from "../../../design-system/markdown/MarkdownRenderer.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { buildChatSuggestions, type ChatSuggestion, type PagePrompt } from "../../records/chatSuggestions.ts";
import type { SupportKind } from "../../records/supportMessages.ts";
import type { AiChat, AiChatMessage } from "../../records/useAiChat.ts";
import { beginLetter } from "../../records/useSupportLetters.ts";
import { AiFeedbackRow } from "./AiFeedbackRow.tsx";
import { ChatInput, type ChatInputProps } from "./ChatInput.tsx";
import { ChatMessageBubble } from "./ChatMessageBubble.tsx";
import styles from "./chat.module.css";
import { SupportCompose } from "./SupportCompose.tsx";
import { ThinkingBar } from "./ThinkingBar.tsx";

export interface ChatThreadProps extends Pick<ChatInputProps, "inputProps"> {
  chat: AiChat;
  /** Offered while the conversation is empty. */
  pagePrompts?: readonly PagePrompt[];
}

/** A conversation with the assistant, from the first suggestions to the message to the support. */
export function ChatThread({ chat, pagePrompts = [], inputProps }: ChatThreadProps) {
  const { messages, sendMessage, isLoading, draft, openLetter, setOpenLetter } = chat;
  const { t } = useTranslation();
  // This has to stand above the return for an open letter, since a hook after it would be skipped
  // in some renders.
  useEffect(prepareMarkdown, []);
  if (openLetter) return <SupportCompose {...openLetter} onBack={() => setOpenLetter(undefined)} />;

  // The letter is begun before it is opened, so SupportCompose first reads the store after
  // beginLetter has run.
  function compose(kind: SupportKind, conversationTail?: string) {
    beginLetter(kind);
    setOpenLetter({ kind, conversationTail });
  }

  function choose({ action }: ChatSuggestion) {
    if (action.type === "prompt") void sendMessage(action.value);
    else compose(action.kind);
  }

  return (
    <div className={styles.thread}>
      {messages.length === 0 ? (
        <div className={styles.empty}>
          <Text $preset="h4">{t("AiHowCanIHelp")}</Text>
          <div>
            {buildChatSuggestions(pagePrompts, t).map((suggestion) => (
              <ActionItem
                key={suggestion.id}
                title={`${suggestion.emoji} ${suggestion.label}`}
                onClick={() => choose(suggestion)}
              />
            ))}
          </div>
        </div>
      ) : (
        <Messages messages={messages} isThinking={isLoading} onCompose={compose} />
      )}
      <ChatInput onSendMessage={sendMessage} loading={isLoading} inputProps={inputProps} draft={draft} />
    </div>
  );
}

interface MessagesProps {
  messages: readonly AiChatMessage[];
  isThinking: boolean;
  onCompose: (kind: SupportKind, conversationTail?: string) => void;
}

function Messages({ messages, isThinking, onCompose }: MessagesProps) {
  const { t } = useTranslation();
  const scroller = useRef<HTMLDivElement>(null);
  // Answers that are still empty are passed over, so the feedback row stays with the previous one
  // while a new one is awaited. For a question, an answer and a second question this gives 1. With
  // no answer it gives -1, the answer is undefined, and no row is drawn.
  const answered = messages.findLastIndex(({ role, content }) => role === "assistant" && content !== "");
  const answer = messages[answered];
  // The search covers only what stands before the answer, so a later question is not taken for its
  // own. Without Math.max, -1 would make slice(0, -1) return all but the last message.
  const question = messages.slice(0, Math.max(answered, 0)).findLast(({ role }) => role === "user");

  // Each change of the list leads to its end.
  useLayoutEffect(() => {
    // Zero is the end of this scroller and not its start, because it begins at its end. A layout
    // effect moves it before the browser paints, so the old position is not seen.
    if (messages.length > 0) scroller.current?.scrollTo({ top: 0 });
  }, [messages]);

  return (
    // Begins at its end, and stays there when an answer grows as its pictures and letters arrive.
    <div ref={scroller} className={styles.scroller} role="log" aria-label={t("AiAssistant")}>
      <div className={styles.messages}>
        {messages.map((message) => (
          <Fragment key={message.id}>
            <ChatMessageBubble message={message} />
            {message === answer && (
              <AiFeedbackRow answer={answer.content} question={question?.content} onCompose={onCompose} />
            )}
          </Fragment>
        ))}
        {isThinking && <ThinkingBar caption={t("Thinking")} />}
      </div>
    </div>
  );
}
