import { normalizeEmail } from "../../values/normalizeEmail.ts";

/** Makes an account, which as a rule waits until its e-mail is proven; answers the step that follows. */
export async function signUp(
  email: string,
  password: string,
  attributes: Record<string, string> = {},
): Promise<string> {
  const identity = await import("../../identity/identityClient.ts");
  const username = normalizeEmail(email);
  const userAttributes = { ...attributes, email: username };
  const { nextStep } = await identity.signUp({
    username,
    password,
    options: { userAttributes, autoSignIn: true },
  });
  return nextStep.signUpStep;
}
