// Codes that prove an e-mail address, and how often one may guess.
import { randomInt } from "node:crypto";
import type { Outbox } from "../outbox.ts";
import type { Account, Accounts, CodePurpose, SentCode } from "./accounts.ts";
import type { AttemptLimit } from "./createAttemptLimit.ts";
import { IdentityFailure } from "./IdentityFailure.ts";

export interface Codes {
  /** Sends a new code, which takes the place of the one before; answers where it went. */
  send(account: Account, purpose: CodePurpose, email?: string): CodeDelivery;
  /** Refuses a wrong or an old code; answers the right one, which is then used up by `change`. */
  check(account: Account, purpose: CodePurpose, code: string): SentCode;
}

interface CodeDelivery {
  AttributeName: "email";
  DeliveryMedium: "EMAIL";
  /** Shortened, since it is shown to whoever asked. */
  Destination: string;
}

interface CodeTools {
  accounts: Accounts;
  outbox: Outbox;
  limit: AttemptLimit;
  now: () => number;
}

const HOUR = 60 * 60;

const MESSAGES: Record<CodePurpose, { subject: string; lifetime: number }> = {
  "sign-up": { subject: "Confirm your e-mail address", lifetime: 24 * HOUR },
  password: { subject: "Choose a new password", lifetime: HOUR },
  email: { subject: "Confirm your new e-mail address", lifetime: 24 * HOUR },
};

export function createCodes({ accounts, outbox, limit, now }: CodeTools): Codes {
  return {
    send(account, purpose, email = account.attributes.email ?? "") {
      const { subject, lifetime } = MESSAGES[purpose];
      const code = String(randomInt(1_000_000)).padStart(6, "0");
      const sent = { code, email, expiresAt: now() + lifetime };
      accounts.change(account, { codes: { ...account.codes, [purpose]: sent } });
      outbox.send({ to: email, subject, code, text: `Your code is ${code}.` });
      return { AttributeName: "email", DeliveryMedium: "EMAIL", Destination: shorten(email) };
    },
    check(account, purpose, code) {
      const sent = account.codes[purpose];
      if (sent === undefined || sent.expiresAt <= now()) {
        throw new IdentityFailure(
          "ExpiredCodeException",
          "Invalid code provided, please request a code again.",
        );
      }
      limit.guard(`${purpose} code of ${account.username}`, () => {
        if (sent.code === code) return;
        throw new IdentityFailure(
          "CodeMismatchException",
          "Invalid verification code provided, please try again.",
        );
      });
      return sent;
    },
  };
}

const shorten = (email: string) => email.replace(/(?<=^.|@.)[^@]*/g, "***");
