// What signed-in people change about how they sign in.
import { normalizeEmail } from "../values/normalizeEmail.ts";

export async function changePassword(oldPassword: string, newPassword: string): Promise<void> {
  const { getCurrentUser, updatePassword } = await import("./identityClient.ts");
  await getCurrentUser();
  try {
    await updatePassword({ oldPassword, newPassword });
  } catch (failure) {
    const isWrongPassword = failure instanceof Error && failure.name === "NotAuthorizedException";
    throw isWrongPassword ? new Error("Current Password is incorrect", { cause: failure }) : failure;
  }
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
