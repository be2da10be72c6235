// What signed-in people change about how they sign in.
import { settleWrite } from "../services/lostAnswers.ts";
import { normalizeEmail } from "../values/normalizeEmail.ts";
import { IDENTITY_ERROR, isIdentityErrorNamed } from "./identityErrors.ts";

/** After a lost answer the identity client sends the call again, by when the new password may be in force. */
export async function changePassword(oldPassword: string, newPassword: string): Promise<void> {
  const { getCurrentUser, updatePassword } = await import("./identityClient.ts");
  await getCurrentUser();
  /** Undefined if that is not the password. */
  async function changeFrom(password: string): Promise<true | undefined> {
    try {
      await updatePassword({ oldPassword: password, newPassword });
      return true;
    } catch (failure) {
      if (isIdentityErrorNamed(failure, IDENTITY_ERROR.NotAuthorized)) return undefined;
      throw failure;
    }
  }
  const isChanged = await settleWrite(
    async () => (await changeFrom(oldPassword)) ?? (await changeFrom(newPassword)),
    () => changeFrom(newPassword),
  );
  if (!isChanged) throw new Error("Current Password is incorrect");
}

/** Sends a code to the new address; `confirmEmailUpdate` completes the change with it. */
export async function updateEmail(email: string) {
  const { updateUserAttributes } = await import("./identityClient.ts");
  return updateUserAttributes({ userAttributes: { email: normalizeEmail(email) } });
}

export async function confirmEmailUpdate(confirmationCode: string): Promise<void> {
  const { confirmUserAttribute } = await import("./identityClient.ts");
  await confirmUserAttribute({ userAttributeKey: "email", confirmationCode });
}
