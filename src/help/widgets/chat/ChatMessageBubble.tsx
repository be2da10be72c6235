import clsx from "clsx";
import { memo } from "react";
import { useTranslation } from "react-i18next";
import { MarkdownRenderer } from "../../../design-system/markdown/MarkdownRenderer.tsx";
import type { AiChatMessage } from "../../records/useAiChat.ts";
import styles from "./ChatMessageBubble.module.css";

export interface ChatMessageBubbleProps {
  message: AiChatMessage;
}

/** One message. A long conversation is not drawn again with every letter that is typed below it. */
export const ChatMessageBubble = memo(function ChatMessageBubble({ message }: ChatMessageBubbleProps) {
  const { t } = useTranslation();
  const { role, content, status, sources = [] } = message;
  // Until there is an answer, the bar below stands for it.
  if (status === "sending") return null;
  const isAnswer = role === "assistant";
  return (
    <div
      className={clsx(
        styles.bubble,
        isAnswer ? styles.incoming : styles.outgoing,
        status === "error" && styles.error,
      )}
    >
      {isAnswer ? <MarkdownRenderer isCompact content={content} /> : content}
      {sources.length > 0 && (
        <details className={styles.sources}>
          <summary>{t("AiSourcesCount", { count: sources.length })}</summary>
          <ul>
            {sources.map(({ id, title }) => (
              <li key={id}>{title}</li>
            ))}
          </ul>
        </details>
      )}
    </div>
  );
});
