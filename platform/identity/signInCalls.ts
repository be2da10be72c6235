// Signing in, staying signed in and signing out.
import { type Account, checkNewPassword } from "./accounts.ts";
import { createTickets } from "./createTickets.ts";
import type { IdentityCalls, IdentityDesk } from "./IdentityDesk.ts";
import { IdentityFailure } from "./IdentityFailure.ts";
import { readText } from "./readInput.ts";
import { challengePassword, createVerifier, isRightPassword, isRightProof } from "./securePassword.ts";

/**
 * Answers the sign-in calls, some of which take two steps. The first step hands out a ticket, as
 * SECRET_BLOCK for a password proof or as Session for a new password, and the client brings it
 * back with its answer to the challenge. What must be remembered in between lives in memory only,
 * so a restart makes the client begin again. Each way in by password ends in admit, where the
 * account's state decides whether a session is opened; refreshing goes straight to the sessions.
 */
export function createSignInCalls({ accounts, sessions, now }: IdentityDesk): IdentityCalls {
  // Kept apart from the other tickets, so one handed out before the password was proven cannot be
  // used to set a new one.
  const passwordChallenges = createTickets<{ username: string; key: Buffer }>(now);
  const newPasswords = createTickets<{ username: string }>(now);

  return {
    InitiateAuth(input) {
      // May be missing altogether: readText takes any value and then reports the field as missing.
      const parameters = input.AuthParameters;
      switch (input.AuthFlow) {
        case "USER_SRP_AUTH":
          return challenge(readText(parameters, "USERNAME"), readText(parameters, "SRP_A"));
        case "USER_PASSWORD_AUTH":
          return admit(checkPassword(readText(parameters, "USERNAME"), readText(parameters, "PASSWORD")));
        case "REFRESH_TOKEN_AUTH":
        case "REFRESH_TOKEN":
          return { AuthenticationResult: sessions.refresh(readText(parameters, "REFRESH_TOKEN")) };
        default:
          throw new IdentityFailure("InvalidParameterException", "Initiate Auth method not supported.");
      }
    },

    RespondToAuthChallenge(input) {
      const responses = input.ChallengeResponses;
      switch (input.ChallengeName) {
        case "PASSWORD_VERIFIER":
          return admit(checkProof(responses));
        case "NEW_PASSWORD_REQUIRED":
          // By then the state has been changed to confirmed, so admit opens a session instead of
          // asking for a new password again.
          return admit(replacePassword(readText(input, "Session"), readText(responses, "NEW_PASSWORD")));
        default:
          throw new IdentityFailure("InvalidParameterException", "Challenge not supported.");
      }
    },

    GetTokensFromRefreshToken: (input) => ({
      AuthenticationResult: sessions.refresh(readText(input, "RefreshToken")),
    }),

    RevokeToken: (input) => sessions.end(readText(input, "Token")),
  };

  function challenge(email: string, clientNumber: string) {
    const account = accounts.findByEmail(email);
    if (account === undefined) throw refuseCredentials();
    const { username, password } = account;
    const { publicNumber, key } = challengePassword(clientNumber, password);
    // The username goes back because the stored verifier was derived from it and not from the
    // email; the client has to hash the same name. The key stays here with the ticket.
    return {
      ChallengeName: "PASSWORD_VERIFIER",
      ChallengeParameters: {
        SALT: password.salt,
        SRP_B: publicNumber,
        SECRET_BLOCK: passwordChallenges.issue({ username, key }),
        USERNAME: username,
        USER_ID_FOR_SRP: username,
      },
    };
  }

  function checkProof(responses: unknown): Account {
    const secretBlock = readText(responses, "PASSWORD_CLAIM_SECRET_BLOCK");
    const timestamp = readText(responses, "TIMESTAMP");
    const proof = readText(responses, "PASSWORD_CLAIM_SIGNATURE");
    // An unknown or expired ticket leaves the key undefined, which is refused below whatever
    // account is found. A ticket issued at 1000 can be read up to 1179 and no longer at 1180;
    // reading does not use it up.
    const { username = "", key } = passwordChallenges.read(secretBlock) ?? {};
    const account = accounts.get(username);
    if (account === undefined || key === undefined) throw refuseCredentials();
    if (!isRightProof(proof, { username, secretBlock, timestamp, key })) throw refuseCredentials();
    return account;
  }

  function checkPassword(email: string, password: string): Account {
    const account = accounts.findByEmail(email);
    if (account === undefined || !isRightPassword(account.username, password, account.password)) {
      throw refuseCredentials();
    }
    return account;
  }

  function replacePassword(ticket: string, newPassword: string): Account {
    // This ticket is issued only by admit, after the temporary password was proven, so that
    // password is not asked for again.
    const account = accounts.get(newPasswords.read(ticket)?.username ?? "");
    if (account === undefined) {
      throw new IdentityFailure("NotAuthorizedException", "Invalid session for the user.");
    }
    // Runs before the account is changed: if the new password is refused, the old one stays and
    // the ticket can be used for another try.
    const password = createVerifier(account.username, checkNewPassword(newPassword));
    return accounts.change(account, { state: "confirmed", password });
  }

  /** What a person with the right password gets. */
  function admit(account: Account) {
    // Looked at only once the password is proven, so somebody without it does not learn the state
    // from these answers.
    switch (account.state) {
      case "unconfirmed":
        throw new IdentityFailure("UserNotConfirmedException", "User is not confirmed.");
      case "reset-required":
        throw new IdentityFailure("PasswordResetRequiredException", "Password reset required for the user");
      case "temporary-password":
        return {
          ChallengeName: "NEW_PASSWORD_REQUIRED",
          Session: newPasswords.issue({ username: account.username }),
          ChallengeParameters: { USER_ID_FOR_SRP: account.username, requiredAttributes: "[]" },
        };
      case "confirmed":
        return { AuthenticationResult: sessions.open(account), ChallengeParameters: {} };
    }
  }
}

/**
 * The same words for an unknown email, a wrong password and an expired challenge, so the message
 * does not tell which it was.
 */
const refuseCredentials = () =>
  new IdentityFailure("NotAuthorizedException", "Incorrect username or password.");
