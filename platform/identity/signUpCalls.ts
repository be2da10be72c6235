// Becoming a person with an account.
import { type Attributes, checkNewPassword } from "./accounts.ts";
import type { IdentityCalls, IdentityDesk } from "./IdentityDesk.ts";
import { IdentityFailure } from "./IdentityFailure.ts";
import { checkEmail, readAttributes, readText } from "./readInput.ts";

/**
 * Makes accounts and confirms them with a code. Signing up stores an unconfirmed account and sends
 * it a code for that purpose; confirming checks the code, changes the state and passes the changed
 * account to onConfirmed. Another code can be sent only while the account is still unconfirmed.
 */
export function createSignUpCalls({ accounts, codes, isInvited, onConfirmed }: IdentityDesk): IdentityCalls {
  return {
    SignUp(input) {
      const email = checkEmail(readText(input, "Username"));
      const password = checkNewPassword(readText(input, "Password"));
      const attributes = readAttributes(input.UserAttributes);
      // This and the checks above come before the account is added, so input that they refuse
      // leaves none behind.
      if (accounts.findByEmail(email) !== undefined) {
        throw new IdentityFailure(
          "UsernameExistsException",
          "An account with the given email already exists.",
        );
      }
      // The checked email is spread last, so it replaces an unchecked one among the attributes.
      const account = accounts.add(password, "unconfirmed", { ...checkClaim(email, attributes), email });
      return {
        UserConfirmed: false,
        UserSub: account.username,
        CodeDeliveryDetails: codes.send(account, "sign-up"),
      };
    },

    ConfirmSignUp(input) {
      const account = accounts.require(readText(input, "Username"));
      if (account.state !== "unconfirmed") {
        throw new IdentityFailure("NotAuthorizedException", "User cannot be confirmed.");
      }
      // The result is not used, so a wrong code has to throw here to keep the account from being
      // confirmed.
      codes.check(account, "sign-up", readText(input, "ConfirmationCode"));
      onConfirmed(accounts.change(account, { state: "confirmed", codes: {} }));
    },

    ResendConfirmationCode(input) {
      const account = accounts.require(readText(input, "Username"));
      if (account.state !== "unconfirmed") {
        throw new IdentityFailure("InvalidParameterException", "User is already confirmed.");
      }
      return { CodeDeliveryDetails: codes.send(account, "sign-up") };
    },
  };

  // An invitation travels in a link that anybody can write, so the business has to know of it.
  function checkClaim(email: string, attributes: Attributes): Attributes {
    const { "custom:businessId": businessId, "custom:userId": userId } = attributes;
    if (businessId === undefined && userId === undefined) return attributes;
    // One id without the other is still a claim, and the absent one is asked about as an empty
    // text.
    if (isInvited(email, businessId ?? "", userId ?? "")) return attributes;
    // An unknown invitation does not stop the sign-up: the account is made with both ids blank.
    return { ...attributes, "custom:businessId": "", "custom:userId": "" };
  }
}
