import type { QueryClient } from "@tanstack/react-query";
import { logger } from "../../logging/logger.ts";
import { closePersonalStorage, removePersonalData } from "../../storage/personalData.ts";
import { dropLeftTabItems } from "../../storage/tabItems.ts";
import { sleep } from "../../values/sleep.ts";
import { forgetLeftSignIn } from "../leftSignIn.ts";
import { hasSignedInSince } from "../readSignIn.ts";

/**
 * Takes what the services have told about a person off this device, once no screen asks for it any more. `signIn` is
 * theirs. A tab in the background may get here a minute later: what is kept by then can be somebody else's.
 */
export async function forgetPerson(queryClient: QueryClient, signIn: string | undefined): Promise<void> {
  await queryClient.cancelQueries();
  queryClient.clear();
  // The writer of the stored copy hears of the empty cache in the next task.
  await sleep(0);
  closePersonalStorage();
  try {
    if (!hasSignedInSince(signIn)) {
      await removePersonalData();
      forgetLeftSignIn();
    }
  } catch (failure) {
    logger.error("Failed to clear persisted cache from storage", failure);
  }
  dropLeftTabItems();
}
