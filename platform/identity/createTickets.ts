import { randomBytes } from "node:crypto";

/** Hands out a ticket for something that a client comes back for within some minutes. */
interface Tickets<Held> {
  issue(held: Held): string;
  read(ticket: string): Held | undefined;
}

const LIFETIME = 3 * 60;

export function createTickets<Held>(now: () => number): Tickets<Held> {
  const tickets = new Map<string, { held: Held; expiresAt: number }>();
  return {
    issue(held) {
      for (const [ticket, { expiresAt }] of tickets) if (expiresAt <= now()) tickets.delete(ticket);
      const ticket = randomBytes(48).toString("base64");
      tickets.set(ticket, { held, expiresAt: now() + LIFETIME });
      return ticket;
    },
    // It stays good until its time is up: a client that lost the answer asks again.
    read(ticket) {
      const found = tickets.get(ticket);
      return found !== undefined && found.expiresAt > now() ? found.held : undefined;
    },
  };
}
