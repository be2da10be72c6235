import { IDENTITY_ERROR, isIdentityErrorNamed } from "../../identity/identityErrors.ts";
import { normalizeEmail } from "../../values/normalizeEmail.ts";

export async function openIdentitySession(email: string, password: string) {
  const { signIn } = await import("../../identity/identityClient.ts");
  return endingOldSession(() => signIn({ username: normalizeEmail(email), password }));
}

/** A session that was left open on this device is ended, once, and the sign-in repeated. */
export async function endingOldSession<Result>(signIn: () => Promise<Result>): Promise<Result> {
  try {
    return await signIn();
  } catch (failure) {
    if (!isIdentityErrorNamed(failure, IDENTITY_ERROR.UserAlreadyAuthenticated)) throw failure;
    const { signOut } = await import("../../identity/identityClient.ts");
    await signOut();
    return signIn();
  }
}
