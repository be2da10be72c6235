// The identity provider: accounts, their passwords and codes, and the tokens that name a caller. It speaks
// the protocol of the user pool, so that the real client signs in here.
import type { Member } from "../../contracts/records/Member.ts";
import type { Caller } from "../Caller.ts";
import { isInvited } from "../onboarding/inviteMember.ts";
import type { Outbox } from "../outbox.ts";
import type { RecordStore } from "../RecordStore.ts";
import { Refusal } from "../Refusal.ts";
import { createAccountCalls } from "./accountCalls.ts";
import { type Attributes, createAccounts } from "./accounts.ts";
import { createCodes } from "./codes.ts";
import { createAttemptLimit } from "./createAttemptLimit.ts";
import type { IdentityCalls, IdentityDesk } from "./IdentityDesk.ts";
import { IdentityFailure } from "./IdentityFailure.ts";
import { isInput } from "./readInput.ts";
import { createSessions } from "./sessions.ts";
import { createSignInCalls } from "./signInCalls.ts";
import { createSignUpCalls } from "./signUpCalls.ts";
import { type StoredSession, toStoredSession } from "./toStoredSession.ts";

export interface NewAccount {
  email: string;
  password: string;
  attributes: Record<string, string>;
  /** The password has to be replaced at the first sign-in. */
  isTemporary?: boolean;
  /** Signing in is refused until the password has been reset by e-mail. */
  mustReset?: boolean;
}

export interface IdentityProvider {
  handle(request: Request): Promise<Response>;
  /** By their names in the protocol. */
  calls: string[];
  /** The person behind a bearer header; refuses a missing, forged, expired or revoked token. */
  identify(authorization: string | null): Promise<Caller>;
  /** Adds an account that needs no confirmation; keeps one that is there. */
  ensureAccount(account: NewAccount): void;
  /** Ties an account to its business and member record, for one. */
  setAttributes(username: string, attributes: Attributes): void;
  /** Unties the account that signs in as this member. */
  releaseMember(member: Pick<Member, "businessId" | "userId">): void;
  /** Signs an account in without its password; undefined when nobody has the address. */
  openSession(email: string, lifetime?: number): StoredSession | undefined;
}

export interface ConfirmedPerson {
  username: string;
  attributes: Attributes;
}

interface IdentityTools {
  store: RecordStore;
  outbox: Outbox;
  now: () => number;
  /** Called once for each person who signed up and has proven the e-mail. */
  onConfirmed?: (person: ConfirmedPerson) => void;
}

export function createIdentityProvider({ store, outbox, now, onConfirmed }: IdentityTools): IdentityProvider {
  const accounts = createAccounts(store);
  const sessions = createSessions(store, accounts, now);
  const members = store.shelf<Member>("members");
  const limit = createAttemptLimit(now);
  const desk: IdentityDesk = {
    accounts,
    sessions,
    limit,
    codes: createCodes({ accounts, outbox, limit, now }),
    now,
    isInvited(email, businessId, userId) {
      const member = members.get(businessId, userId);
      return member !== undefined && isInvited(member, email, now());
    },
    onConfirmed: ({ username, attributes }) => onConfirmed?.({ username, attributes }),
  };
  const calls = new Map(
    Object.entries<IdentityCalls[string]>({
      ...createSignInCalls(desk),
      ...createSignUpCalls(desk),
      ...createAccountCalls(desk),
    }),
  );

  return {
    calls: [...calls.keys()],
    async handle(request) {
      const name = request.headers.get("X-Amz-Target")?.split(".").at(-1) ?? "";
      const call = calls.get(name);
      if (call === undefined) return fail(400, "UnknownOperationException", `No such call: ${name}`);
      try {
        const input: unknown = await request.json();
        return Response.json(store.together(() => call(isInput(input) ? input : {})) ?? {});
      } catch (failure) {
        if (failure instanceof IdentityFailure) return fail(400, failure.name, failure.message);
        if (failure instanceof SyntaxError) return fail(400, "SerializationException", "Not JSON");
        console.error(`[platform] identity ${name}`, failure);
        return fail(500, "InternalErrorException", "The local platform failed; its console says why");
      }
    },

    async identify(authorization) {
      const token = /^Bearer (.+)$/.exec(authorization ?? "")?.[1] ?? "";
      const account = sessions.identify(token, "id");
      if (account === undefined) throw new Refusal(401, "Unauthorized");
      const { username, attributes } = account;
      const { email = "", "custom:businessId": businessId, "custom:userId": userId } = attributes;
      const member = businessId && userId ? members.get(businessId, userId) : undefined;
      // Whose account was taken back belongs nowhere, and so does whoever did not join in time.
      const hasAccess =
        member?.accAccess !== false && (member?.state !== "invited" || isInvited(member, email, now()));
      return { username, email, attributes, userId, businessId, member: hasAccess ? member : undefined };
    },

    ensureAccount({ email, password, attributes, isTemporary, mustReset }) {
      if (accounts.findByEmail(email) !== undefined) return;
      const state = mustReset ? "reset-required" : isTemporary ? "temporary-password" : "confirmed";
      accounts.add(password, state, { ...attributes, email });
    },

    setAttributes(username, attributes) {
      const account = accounts.get(username);
      if (account !== undefined) {
        accounts.change(account, { attributes: { ...account.attributes, ...attributes } });
      }
    },

    releaseMember({ businessId, userId }) {
      // Not by the e-mail, which the account may have changed without telling the member's record.
      const account = accounts.findByMember(businessId, userId);
      if (account === undefined) return;
      const { "custom:businessId": _business, "custom:userId": _member, ...attributes } = account.attributes;
      accounts.change(account, { attributes });
    },

    openSession(email, lifetime) {
      const account = accounts.findByEmail(email);
      return account && toStoredSession(account, sessions.open(account, lifetime));
    },
  };
}

const fail = (status: number, name: string, message: string) =>
  Response.json({ __type: name, message }, { status });
