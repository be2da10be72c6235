import type { QueryClient } from "@tanstack/react-query";
import { logger } from "../../logging/logger.ts";
import { removePersonalData } from "../../storage/personalData.ts";
import { sleep } from "../../values/sleep.ts";

/** Takes what the services have told about a person off this device, once no screen asks for it any more. */
export async function forgetPerson(queryClient: QueryClient): Promise<void> {
  await queryClient.cancelQueries();
  queryClient.clear();
  // The writer of the stored copy hears of the empty cache in the next task.
  await sleep(0);
  try {
    await removePersonalData();
  } catch (failure) {
    logger.error("Failed to clear persisted cache from storage", failure);
  }
}
