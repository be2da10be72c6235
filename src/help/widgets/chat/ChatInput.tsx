import { useState } from "react";
import { useTranslation } from "react-i18next";
import { ChatPromptInput, type ChatPromptInputProps } from "../../../design-system/chat/ChatPromptInput.tsx";
import { PromptChips } from "../../../design-system/chat/PromptChips.tsx";
import type { PagePrompt } from "../../records/chatSuggestions.ts";
import styles from "./chat.module.css";

export interface ChatInputProps {
  onSendMessage: (text: string) => unknown;
  loading?: boolean;
  /** For the box itself. */
  inputProps?: Partial<ChatPromptInputProps> | undefined;
  /** A press puts one into the box. */
  suggestedPrompts?: readonly PagePrompt[];
  /** The state of a caller that keeps the text while the box goes away. */
  draft?: ChatDraft | undefined;
}

type ChatDraft = ReturnType<typeof useState<string>>;

export function ChatInput(props: ChatInputProps) {
  const { onSendMessage, loading = false, inputProps, suggestedPrompts = [] } = props;
  const { t } = useTranslation();
  const ownDraft = useState<string>();
  const [text = "", setText] = props.draft ?? ownDraft;

  async function send(sent: string) {
    if (sent.trim() === "") return;
    await onSendMessage(sent);
    // Whoever went on typing keeps the text.
    setText((now) => (now === sent ? "" : now));
  }

  return (
    <div className={styles.input}>
      {suggestedPrompts.length > 0 && (
        <PromptChips noWrap prompts={suggestedPrompts} onPromptClick={({ value }) => setText(value)} />
      )}
      <ChatPromptInput
        placeholder={t("AiTypeMessage")}
        loading={loading}
        {...inputProps}
        value={text}
        onChange={setText}
        onSubmit={(sent) => void send(sent)}
      />
    </div>
  );
}
