// The record that follows a sign-up from its first form on, before anybody is signed in.
import { randomUUID } from "node:crypto";
import type { SignupSessionRecord } from "../../contracts/records/SignupSession.ts";
import type { SignupSessionChange } from "../../contracts/services/AccountService.ts";
import { isSameEmail } from "../identity/accounts.ts";
import type { RecordStore, Shelf } from "../RecordStore.ts";
import { found } from "../services/found.ts";

const shelfOfSessions = (store: RecordStore): Shelf<SignupSessionRecord> => store.shelf("signupSessions");

export function readSignupSession(store: RecordStore, sessionId: string, now: number): SignupSessionRecord {
  const session = shelfOfSessions(store).get("", sessionId);
  return found(session && (session.signupSession.expiresAt ?? 0) > now ? session : undefined);
}

export function saveSignupSession(
  store: RecordStore,
  { action, result }: SignupSessionChange,
  now: number,
): SignupSessionRecord {
  const sessions = shelfOfSessions(store);
  if (action === "update") {
    const session = readSignupSession(store, result.sessionId, now);
    return sessions.put("", session.sessionId, { ...session, ...result });
  }
  // The device proposes an id; one that is taken stays with whom it belongs to.
  const isTaken = sessions.get("", result.sessionId) !== undefined;
  const sessionId = isTaken || !result.sessionId ? randomUUID() : result.sessionId;
  return sessions.put("", sessionId, { ...result, sessionId }, now);
}

/** What the person typed there last; the identity provider is not told everything. */
export function findTypedInSession(
  store: RecordStore,
  email: string,
  field: "businessName" | "phoneNumber",
): string | undefined {
  return shelfOfSessions(store)
    .list("", { newestFirst: true })
    .find((session) => isSameEmail(session.email, email) && session[field])?.[field];
}
