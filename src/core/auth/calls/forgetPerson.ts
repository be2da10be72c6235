import type { QueryClient } from "@tanstack/react-query";
import { logger } from "../../logging/logger.ts";
import { SERVER_COPY_KEY } from "../../storage/SERVER_COPY_KEY.ts";
import { removeStoredKeys } from "../../storage/storedItems.ts";
import { sleep } from "../../values/sleep.ts";

/** Theme, language, printers and layouts belong to the device and stay. */
const KEYS_OF_A_PERSON = [
  SERVER_COPY_KEY,
  "session-data",
  "app-persistent-store",
  "zentrik-error-context",
  "orvella-device-prefs",
  // How far a sign-up has come, with the e-mail.
  "signup-",
  // The identity client's tokens, which it leaves behind when it fails.
  "CognitoIdentityServiceProvider",
];

/** Takes what the services have told about a person off this device, once no screen asks for it any more. */
export async function forgetPerson(queryClient: QueryClient): Promise<void> {
  await queryClient.cancelQueries();
  queryClient.clear();
  // The writer of the stored copy hears of the empty cache in the next task.
  await sleep(0);
  try {
    await removeStoredKeys(...KEYS_OF_A_PERSON);
  } catch (failure) {
    logger.error("Failed to clear persisted cache from storage", failure);
  }
}
