import type { TFunction } from "i18next";
import { SUPPORT_COMPOSE_KINDS, type SupportKind } from "./supportMessages.ts";

/** A question that fits the page. */
export interface PagePrompt {
  id: string;
  label: string;
  /** What is asked. */
  value: string;
}

export interface ChatSuggestion {
  id: string;
  emoji: string;
  label: string;
  action: { type: "prompt"; value: string } | { type: "compose"; kind: SupportKind };
}

/** What an empty conversation offers. The ways to reach people are always among it. */
export function buildChatSuggestions(
  prompts: readonly PagePrompt[],
  t: TFunction,
  max = 4,
): ChatSuggestion[] {
  return [
    ...prompts.slice(0, max - 2).map(({ id, label, value }) => ({
      id,
      emoji: "💬",
      label,
      action: { type: "prompt" as const, value },
    })),
    ...(["bug", "feature"] as const).map((kind) => ({
      id: `escape-${kind}`,
      emoji: SUPPORT_COMPOSE_KINDS[kind].emoji,
      label: t(SUPPORT_COMPOSE_KINDS[kind].title),
      action: { type: "compose" as const, kind },
    })),
  ];
}
