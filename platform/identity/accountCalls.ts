// What people do with the account they have: its password, its e-mail, its names and its sign-ins.
import { type Account, type Attributes, checkNewPassword } from "./accounts.ts";
import type { IdentityCalls, IdentityDesk } from "./IdentityDesk.ts";
import { IdentityFailure } from "./IdentityFailure.ts";
import { checkEmail, type Input, readAttributes, readText } from "./readInput.ts";
import { createVerifier, isRightPassword } from "./securePassword.ts";

/** The rest says whom the account belongs to, which only the platform decides. */
const OWN_ATTRIBUTES = ["email", "given_name", "family_name", "phone_number"];

/**
 * ForgotPassword and ConfirmForgotPassword find the account by its e-mail, since the caller cannot
 * sign in; the other calls go through readCaller and need an access token.
 */
export function createAccountCalls({ accounts, sessions, codes, limit }: IdentityDesk): IdentityCalls {
  function readCaller(input: Input): Account {
    const account = sessions.identify(readText(input, "AccessToken"), "access");
    if (account !== undefined) return account;
    throw new IdentityFailure("NotAuthorizedException", "Access Token is invalid, expired or revoked");
  }

  return {
    ForgotPassword(input) {
      const account = accounts.require(readText(input, "Username"));
      if (account.state === "unconfirmed") {
        throw new IdentityFailure(
          "InvalidParameterException",
          "Cannot reset password for the user as there is no verified email",
        );
      }
      return { CodeDeliveryDetails: codes.send(account, "password") };
    },

    ConfirmForgotPassword(input) {
      const account = accounts.require(readText(input, "Username"));
      // Comes before the code check, so that a password the rules refuse costs no guess; the code
      // stays good for another try until the change below.
      const password = checkNewPassword(readText(input, "Password"));
      codes.check(account, "password", readText(input, "ConfirmationCode"));
      const verifier = createVerifier(account.username, password);
      // Emptying the codes uses up this one and drops those for other purposes too. The new state
      // also lifts "reset-required" and "temporary-password", which a reset settles.
      accounts.change(account, { state: "confirmed", codes: {}, password: verifier });
    },

    ChangePassword(input) {
      const account = readCaller(input);
      const previous = readText(input, "PreviousPassword");
      // Wrong passwords count per account: after five within 15 minutes even the right one is
      // refused for a while. The new password is checked outside the guard, so a weak one is not
      // counted as a wrong guess.
      limit.guard(`password of ${account.username}`, () => {
        if (isRightPassword(account.username, previous, account.password)) return;
        throw new IdentityFailure("NotAuthorizedException", "Incorrect username or password.");
      });
      const password = checkNewPassword(readText(input, "ProposedPassword"));
      accounts.change(account, { password: createVerifier(account.username, password) });
    },

    GetUser(input) {
      const { username, attributes, state } = readCaller(input);
      // An address is taken over only once it is proven.
      const email_verified = String(state !== "unconfirmed");
      // The two computed values come last in the spread, so a stored attribute of the same name
      // cannot replace them.
      const list = Object.entries({ ...attributes, email_verified, sub: username });
      return { Username: username, UserAttributes: list.map(([Name, Value]) => ({ Name, Value })) };
    },

    UpdateUserAttributes(input) {
      const account = readCaller(input);
      // One name outside the list refuses the whole request before anything is stored. The e-mail
      // is split off because it has to wait for its code.
      const { email: newEmail, ...others } = checkOwnAttributes(readAttributes(input.UserAttributes));
      const changed = accounts.change(account, { attributes: { ...account.attributes, ...others } });
      if (newEmail === undefined) return { CodeDeliveryDetailsList: [] };
      const email = checkEmail(newEmail);
      // From here on `changed` has to be used, not `account`: sending a code stores the whole
      // account it is given, and the older copy would undo the names just saved.
      checkIsFree(email, account);
      // The old address stays in force until the new one is proven.
      return { CodeDeliveryDetailsList: [codes.send(changed, "email", email)] };
    },

    GetUserAttributeVerificationCode(input) {
      const account = readCaller(input);
      // Sends again to the address that waits for proof. With no such code the argument is
      // undefined, and the account's present address is used.
      return { CodeDeliveryDetails: codes.send(account, "email", account.codes.email?.email) };
    },

    VerifyUserAttribute(input) {
      const account = readCaller(input);
      const { email } = codes.check(account, "email", readText(input, "Code"));
      // Checked again, because someone else may have taken the address since the code was sent.
      // The address itself comes from the stored code, not from the input.
      checkIsFree(email, account);
      accounts.change(account, { codes: {}, attributes: { ...account.attributes, email } });
    },

    GlobalSignOut: (input) => sessions.endAll(readCaller(input)),
  };

  // Finding an owner ignores upper and lower case, so people may change the capitals of their own
  // address.
  function checkIsFree(email: string, account: Account) {
    const owner = accounts.findByEmail(email);
    if (owner === undefined || owner.username === account.username) return;
    throw new IdentityFailure("AliasExistsException", "An account with the email already exists.");
  }
}

function checkOwnAttributes(attributes: Attributes): Attributes {
  if (Object.keys(attributes).every((name) => OWN_ATTRIBUTES.includes(name))) return attributes;
  throw new IdentityFailure("NotAuthorizedException", "A client attempted to write unauthorized attribute");
}
