import { useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import { useStableCallback } from "../../design-system/behaviour/useStableCallback.ts";
import { askAssistant, describeAiFailure } from "./askAssistant.ts";
import type { SupportKind } from "./supportMessages.ts";

export interface AiChatMessage {
  id: string;
  role: "user" | "assistant";
  /** Markdown in an answer; empty until it is there. */
  content: string;
  status: "sent" | "sending" | "error";
  /** The help articles behind an answer, by their slugs. */
  sources?: { id: string; title: string }[];
}

interface AiChatOptions {
  /** The interface language. */
  locale: string;
  /** Where the person is, in an English sentence. */
  context?: string | undefined;
}

/** A message to the support, opened from the conversation. */
export interface OpenLetter {
  kind: SupportKind;
  conversationTail?: string | undefined;
}

export type AiChat = ReturnType<typeof useAiChat>;

/** A conversation with the assistant and the question that is being typed. It ends with the component. */
export function useAiChat({ locale, context }: AiChatOptions) {
  const { t } = useTranslation();
  const [messages, setMessages] = useState<readonly AiChatMessage[]>([]);
  const [threadId, setThreadId] = useState<string>();
  /** What stands in the box. */
  const draft = useState<string>();
  const [openLetter, setOpenLetter] = useState<OpenLetter>();
  const lastId = useRef(0);
  /** Changes when the conversation is cleared: what belongs to the one before comes too late. */
  const conversation = useRef({});

  const sendMessage = useStableCallback(async (question: string) => {
    const asked = conversation.current;
    const [questionId, answerId] = [1, 2].map((step) => `msg-${lastId.current + step}`) as [string, string];
    lastId.current += 2;
    const settle = (outcome: Partial<AiChatMessage>) =>
      setMessages((now) =>
        now.map((message) => (message.id === answerId ? { ...message, ...outcome } : message)),
      );
    setMessages((now) => [
      ...now,
      { id: questionId, role: "user", content: question, status: "sent" },
      { id: answerId, role: "assistant", content: "", status: "sending" },
    ]);
    try {
      const answer = await askAssistant({
        question,
        locale,
        ...(context && { context }),
        ...(threadId && { threadId }),
      });
      if (answer.threadId && asked === conversation.current) setThreadId(answer.threadId);
      const sources = answer.sources?.map(({ slug, title }) => ({ id: slug, title }));
      settle({ content: answer.answer, status: "sent", ...(sources && { sources }) });
    } catch (failure) {
      settle({ content: t(describeAiFailure(failure)), status: "error" });
    }
  });

  const clearConversation = useStableCallback(() => {
    conversation.current = {};
    setMessages([]);
    setThreadId(undefined);
  });

  return {
    messages,
    sendMessage,
    clearConversation,
    isLoading: messages.some(({ status }) => status === "sending"),
    threadId,
    draft,
    openLetter,
    setOpenLetter,
  };
}
