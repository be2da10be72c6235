import { endLeftSignIn, forgetLeftSignIn } from "../../core/auth/leftSignIn.ts";
import { logger } from "../../core/logging/logger.ts";
import { firstPageShown } from "./firstPage.tsx";

/** Whoever has closed the page before it had signed her out is out before anything of hers is drawn. */
export async function finishSignOut(): Promise<void> {
  if (await endLeftSignIn()) void firstPageShown.then(unlinkDevice);
}

async function unlinkDevice() {
  try {
    const { leavePushService } = await import("../../settings/records/pushRegistration.ts");
    await leavePushService();
    forgetLeftSignIn();
  } catch (failure) {
    logger.error("The device is still linked to whoever has signed out", failure);
  }
}
