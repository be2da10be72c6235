import type { Account, Accounts } from "./accounts.ts";
import type { Codes } from "./codes.ts";
import type { AttemptLimit } from "./createAttemptLimit.ts";
import type { Input } from "./readInput.ts";
import type { Sessions } from "./sessions.ts";

/** What the calls of the identity protocol work with. */
export interface IdentityDesk {
  accounts: Accounts;
  sessions: Sessions;
  codes: Codes;
  limit: AttemptLimit;
  now: () => number;
  /** Whether a business has invited this address to be that member. */
  isInvited(email: string, businessId: string, userId: string): boolean;
  onConfirmed(account: Account): void;
}

/** The calls by their names in the protocol. */
export type IdentityCalls = Record<string, (input: Input) => unknown>;
