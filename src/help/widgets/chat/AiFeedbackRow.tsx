/*
 * Asks whether an answer helped and offers the ways to people beside the thanks. A yes changes
 * only this row's own state, while the other chips hand their kind to onCompose, and the caller
 * opens the letter. Each chip carries its own press, so the click handler needs no cases.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { PromptChips } from "../../../design-system/chat/PromptChips.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import {
  buildConversationTail,
  SUPPORT_COMPOSE_KINDS,
  type SupportKind,
} from "../../records/supportMessages.ts";
import styles from "./chat.module.css";

export interface AiFeedbackRowProps {
  answer: string;
  /** The one before the answer. */
  question: string | undefined;
  onCompose: (kind: SupportKind, conversationTail?: string) => void;
}

/**
 * These follow the yes in this order, and each is also the key of its emoji and title in
 * SUPPORT_COMPOSE_KINDS.
 */
const WAYS = ["support", "bug", "feature"] as const;

/** Under the last answer: whether it helped, and the ways to people if it did not. */
export function AiFeedbackRow({ answer, question, onCompose }: AiFeedbackRowProps) {
  const { t } = useTranslation();
  // The yes lives as long as this row does. The thread draws the row under its answer's own key,
  // so a newer answer is asked about afresh.
  const [hasHelped, setHelped] = useState(false);
  if (hasHelped) {
    return (
      <Text $preset="pSmall" $colorTheme="subtle" role="status">
        {t("AiFeedbackThanks")}
      </Text>
    );
  }
  const chips = [
    { id: "yes", icon: <Emoji>✅</Emoji>, label: t("AiFeedbackYes"), press: () => setHelped(true) },
    ...WAYS.map((kind) => ({
      id: kind,
      icon: <Emoji>{SUPPORT_COMPOSE_KINDS[kind].emoji}</Emoji>,
      label: t(SUPPORT_COMPOSE_KINDS[kind].title),
      press: () => onCompose(kind, kind === "support" ? buildConversationTail(question, answer) : undefined),
    })),
  ];
  return (
    <div className={styles.feedback}>
      <PromptChips title={t("AiFeedbackPrompt")} prompts={chips} onPromptClick={({ press }) => press()} />
    </div>
  );
}

/** The words beside it say it all. */
const Emoji = ({ children }: { children: string }) => <span aria-hidden>{children}</span>;
