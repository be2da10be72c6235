// The identity provider: accounts, their passwords and codes, and the tokens that name a caller.
import type { Caller } from "../Caller.ts";
import type { Outbox } from "../outbox.ts";
import type { RecordStore } from "../RecordStore.ts";
import { Refusal } from "../Refusal.ts";

export interface NewAccount {
  email: string;
  password: string;
  attributes: Record<string, string>;
  /** The password has to be replaced at the first sign-in. */
  isTemporary?: boolean;
}

export interface IdentityProvider {
  handle(request: Request): Promise<Response>;
  /** The person behind a bearer header; refuses a missing, forged or expired token. */
  identify(authorization: string | null): Promise<Caller>;
  /** Adds an account that needs no confirmation; keeps one that is there. */
  ensureAccount(account: NewAccount): void;
}

interface IdentityTools {
  store: RecordStore;
  outbox: Outbox;
  now: () => number;
}

export function createIdentityProvider(_tools: IdentityTools): IdentityProvider {
  return {
    handle: async () => new Response(null, { status: 501 }),
    identify: async () => {
      throw new Refusal(401, "Unauthorized");
    },
    ensureAccount: () => {},
  };
}
