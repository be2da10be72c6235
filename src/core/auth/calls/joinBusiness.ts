import { logger } from "../../logging/logger.ts";
import { callAccountAction } from "../../services/callAccountAction.ts";
import { normalizeEmail } from "../../values/normalizeEmail.ts";

/** Rejects when the business does not take the person in. */
export async function joinBusiness(email: string, invitationCode?: string): Promise<void> {
  const joined = await callAccountAction({
    action: "join-with-code",
    userEmail: normalizeEmail(email),
    ...(invitationCode && { invitationCode }),
  });
  if (joined === undefined) throw new Error("The business has not accepted the invitation");
  await renewTokens();
}

/** Those at hand name the business from before. */
async function renewTokens() {
  try {
    const { fetchAuthSession } = await import("../../identity/identityClient.ts");
    await fetchAuthSession({ forceRefresh: true });
  } catch (failure) {
    logger.warn("The tokens could not be renewed after joining a business", failure);
  }
}
