// What the platform would have sent by e-mail, kept for a person or a journey to read.
import type { RecordStore } from "./RecordStore.ts";

export interface OutboxMessage {
  id: string;
  sentAt: number;
  to: string;
  subject: string;
  /** The code to type, in messages that bring one. */
  code?: string;
  /** Where the message leads, below the dashboard's address. */
  link?: string;
  text: string;
}

export interface Outbox {
  send(message: Omit<OutboxMessage, "id" | "sentAt">): void;
  /** Newest first; with an address only what was sent there. */
  list(to?: string): OutboxMessage[];
}

export function createOutbox(store: RecordStore, now: () => number): Outbox {
  const messages = store.shelf<OutboxMessage>("outbox");
  let sent = messages.list("").length;
  return {
    send(message) {
      sent += 1;
      const id = String(sent).padStart(8, "0");
      const sentAt = now();
      messages.put("", id, { id, sentAt, ...message }, sentAt);
    },
    list: (to) =>
      messages
        .list("", { newestFirst: true })
        .filter((message) => to === undefined || message.to.toLowerCase() === to.toLowerCase()),
  };
}
