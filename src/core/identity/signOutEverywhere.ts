import { noteLeaving } from "../auth/leftSignIn.ts";
import { logger } from "../logging/logger.ts";

/** Signs out on all devices, and at least on this one. */
export async function signOutEverywhere(): Promise<void> {
  noteLeaving();
  const { signOut } = await import("./identityClient.ts");
  try {
    await signOut({ global: true });
  } catch (failure) {
    logger.error("Error signing out", failure);
    await signOut();
  }
}
