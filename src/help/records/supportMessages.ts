// The messages with which people turn to the support from a conversation.
import type { TFunction } from "i18next";
import { EXTERNAL_LINKS } from "../../core/addresses/EXTERNAL_LINKS.ts";

/** How soon the support answers. */
export const SUPPORT_SLA = {
  bug: { replyMinutes: 30, fixHours: 24 },
  feature: { replyBusinessDays: 7, deployBusinessDays: 30 },
  support: { replyHours: 24 },
} as const;

export const SUPPORT_COMPOSE_KINDS = {
  bug: {
    emoji: "🐛",
    title: "SupportReportBug",
    banner: "SupportSlaBugBanner",
    toastId: "feedback-compose-bug",
    template: "WhatsappBugTemplate",
  },
  feature: {
    emoji: "💡",
    title: "SupportSuggestFeature",
    banner: "SupportSlaFeatureBanner",
    toastId: "feedback-compose-feature",
    template: "WhatsappFeatureTemplate",
  },
  support: {
    emoji: "🆘",
    title: "SupportContactSupport",
    banner: "SupportSlaSupportBanner",
    toastId: "feedback-compose-support",
    template: "WhatsappSupportTemplate",
  },
} as const;

export type SupportKind = keyof typeof SUPPORT_COMPOSE_KINDS;

const LONGEST_TAIL = 600;

/** The last question and its answer, for whoever takes over from the assistant. */
export function buildConversationTail(question: string | undefined, answer: string): string {
  const tail = [question && `User: ${question}`, `Assistant: ${answer}`].filter(Boolean).join("\n\n");
  if (tail.length <= LONGEST_TAIL) return tail;
  // Half an emoji at the end could not be written into a link.
  return `${tail.slice(0, LONGEST_TAIL).replace(/[\uD800-\uDBFF]$/, "")}…`;
}

interface SupportMessage {
  kind: SupportKind;
  pageUrl: string;
  businessName: string | undefined;
  conversationTail?: string | undefined;
}

/** The beginning of a message, which the person completes. */
export function buildComposeMessage(t: TFunction, message: SupportMessage): string {
  const { kind, pageUrl, businessName = "", conversationTail } = message;
  const text = t(SUPPORT_COMPOSE_KINDS[kind].template, {
    pageUrl,
    businessName: businessName.trim() === "" ? t("WhatsappBusinessNotSet") : businessName,
  });
  // The steps to a bug go on behind "1."
  if (kind === "bug") return `${text} `;
  if (kind === "feature" || !conversationTail) return text;
  return [text, "", t("WhatsappSupportContextHeader"), conversationTail].join("\n");
}

export function buildWhatsappSupportLink(
  message: string,
  chat: string = EXTERNAL_LINKS.WHATSAPP_SUPPORT,
): string {
  return `${chat}${chat.includes("?") ? "&" : "?"}text=${encodeURIComponent(message)}`;
}
