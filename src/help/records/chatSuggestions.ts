import type { TFunction } from "i18next";
import type { SupportKind } from "./supportMessages.ts";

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
    { id: "escape-bug", emoji: "🐛", label: t("SupportReportBug"), action: { type: "compose", kind: "bug" } },
    {
      id: "escape-feature",
      emoji: "💡",
      label: t("SupportSuggestFeature"),
      action: { type: "compose", kind: "feature" },
    },
  ];
}
