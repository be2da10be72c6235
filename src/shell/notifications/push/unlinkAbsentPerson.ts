import { mayBeSignedIn } from "../../../core/auth/mayBeSignedIn.ts";
import { PUSH_LINK_KEY } from "../../../core/device/PUSH_LINK_KEY.ts";
import { logger } from "../../../core/logging/logger.ts";
import { readLocalItem } from "../../../core/storage/localItems.ts";

/** The page may have been closed before the push service knew that the person had left. */
export async function unlinkAbsentPerson(): Promise<void> {
  if (mayBeSignedIn() || readLocalItem(PUSH_LINK_KEY) === null) return;
  try {
    const { leavePushService } = await import("../../../settings/records/pushRegistration.ts");
    await leavePushService();
  } catch (failure) {
    logger.error("This device is still linked to somebody who has left", failure);
  }
}
