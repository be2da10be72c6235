import { SETTINGS } from "../../../core/configuration/settings.ts";

/** Opens the chat with a message that says who is asking; the person adds what it is about. */
export function buildSupportChatLink(asker: { business?: string | undefined; email?: string | undefined }) {
  const message = [
    "Hi, I need support.",
    "",
    `Business: ${asker.business || "-"}`,
    `Email: ${asker.email || "-"}`,
    "",
    "Issue: ",
  ].join("\n");
  return `${SETTINGS.supportChat}?text=${encodeURIComponent(message)}`;
}
