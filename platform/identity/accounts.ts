// The accounts of the identity provider and what one of them may become.
import { randomUUID } from "node:crypto";
import type { RecordStore } from "../RecordStore.ts";
import { IdentityFailure } from "./IdentityFailure.ts";
import { createVerifier, type PasswordVerifier } from "./securePassword.ts";

type AccountState = "unconfirmed" | "confirmed" | "temporary-password" | "reset-required";

export type Attributes = Record<string, string>;

export interface Account {
  /** Made by the provider; people sign in with their e-mail. */
  username: string;
  state: AccountState;
  attributes: Attributes;
  password: PasswordVerifier;
  codes: Partial<Record<CodePurpose, SentCode>>;
}

/** What the code in an e-mail is good for. */
export type CodePurpose = "sign-up" | "password" | "email";

export interface SentCode {
  code: string;
  /** The address that the code proves. */
  email: string;
  /** Unix seconds. */
  expiresAt: number;
}

export interface Accounts {
  get(username: string): Account | undefined;
  findByEmail(email: string): Account | undefined;
  findByMember(businessId: string, userId: string): Account | undefined;
  /** Like findByEmail, but refuses an address that nobody has. */
  require(email: string): Account;
  add(password: string, state: AccountState, attributes: Attributes): Account;
  /** Stores the account with these changes and answers it as it now stands. */
  change(account: Account, changes: Partial<Account>): Account;
}

export function createAccounts(store: RecordStore): Accounts {
  const accounts = store.shelf<Account>("accounts");
  const save = (account: Account) => accounts.put("", account.username, account);
  const findByEmail = (email: string) =>
    accounts.find(({ attributes }) => isSameEmail(attributes.email, email));
  return {
    get: (username) => accounts.get("", username),
    findByEmail,
    findByMember: (businessId, userId) =>
      accounts.find(
        ({ attributes }) =>
          attributes["custom:businessId"] === businessId && attributes["custom:userId"] === userId,
      ),
    require(email) {
      const account = findByEmail(email);
      if (account === undefined) throw new IdentityFailure("UserNotFoundException", "User does not exist.");
      return account;
    },
    add(password, state, attributes) {
      const username = randomUUID();
      return save({ username, state, attributes, password: createVerifier(username, password), codes: {} });
    },
    change: (account, changes) => save({ ...account, ...changes }),
  };
}

export const isSameEmail = (one: string | undefined, other: string) =>
  one?.toLowerCase() === other.toLowerCase();

const PASSWORD_RULES = [
  { rule: /^.{8,256}$/s, message: "Password not long enough" },
  { rule: /[a-z]/, message: "Password must have lowercase characters" },
  { rule: /[A-Z]/, message: "Password must have uppercase characters" },
  { rule: /[0-9]/, message: "Password must have numeric characters" },
];

export function checkNewPassword(password: string): string {
  const broken = PASSWORD_RULES.find(({ rule }) => !rule.test(password));
  if (broken === undefined) return password;
  throw new IdentityFailure(
    "InvalidPasswordException",
    `Password did not conform with policy: ${broken.message}`,
  );
}
