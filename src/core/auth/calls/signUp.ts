import { IDENTITY_ERROR, isIdentityErrorNamed } from "../../identity/identityErrors.ts";
import { normalizeEmail } from "../../values/normalizeEmail.ts";

const CONFIRM_SIGN_UP = "CONFIRM_SIGN_UP";

/** Makes an account, which as a rule waits until its e-mail is proven; answers the step that follows. */
export async function signUp(
  email: string,
  password: string,
  attributes: Record<string, string> = {},
): Promise<string> {
  const identity = await import("../../identity/identityClient.ts");
  const username = normalizeEmail(email);
  const userAttributes = { ...attributes, email: username };
  try {
    const { nextStep } = await identity.signUp({
      username,
      password,
      options: { userAttributes, autoSignIn: true },
    });
    return nextStep.signUpStep;
  } catch (failure) {
    const hasAccount = isIdentityErrorNamed(failure, IDENTITY_ERROR.UsernameExists);
    if (hasAccount && (await isUnproven(username, password))) return CONFIRM_SIGN_UP;
    throw failure;
  }
}

/** Whether the account is the person's own, from an earlier try whose answer was lost, and still waits for its code. */
async function isUnproven(username: string, password: string): Promise<boolean> {
  const identity = await import("../../identity/identityClient.ts");
  try {
    const { isSignedIn, nextStep } = await identity.signIn({ username, password });
    if (isSignedIn) await identity.signOut();
    return nextStep.signInStep === CONFIRM_SIGN_UP;
  } catch {
    return false;
  }
}
