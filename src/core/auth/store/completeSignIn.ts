import { readIdentityUser } from "../../identity/IdentityUser.ts";
import { IDENTITY_ERROR, isIdentityErrorNamed, readErrorName } from "../../identity/identityErrors.ts";
import { logger } from "../../logging/logger.ts";
import { sleep } from "../../values/sleep.ts";
import { NO_FORMS } from "../forms/authForms.ts";
import { dropWaitingStep } from "../forms/waitingStep.ts";
import type { AuthTools } from "./AuthTools.ts";

/** The identity provider has let the person in; the dashboard opens once it knows who it is. */
export async function completeSignIn(tools: AuthTools): Promise<void> {
  dropWaitingStep();
  tools.change("signedIn", (state) => {
    state.signedIn = true;
  });
  await handleGetUser(tools);
}

const MOST_ATTEMPTS = 3;
const RETRY_DELAY_MS = 1000;

/** A new account can take a moment to be found. */
export async function handleGetUser(tools: AuthTools, attempt = 1): Promise<void> {
  if (!tools.get().signedIn) return;
  try {
    const user = await readIdentityUser();
    // The forms have served, and hold passwords.
    tools.change("getUser", (state) => Object.assign(state, NO_FORMS, { user }));
  } catch (failure) {
    const isMissing = isIdentityErrorNamed(failure, IDENTITY_ERROR.UserNotFound);
    if (isMissing && attempt < MOST_ATTEMPTS) {
      await sleep(RETRY_DELAY_MS);
      return handleGetUser(tools, attempt + 1);
    }
    const error_type = readErrorName(failure) ?? "Unknown";
    if (isMissing) {
      const tags = { error_type, retry_count: String(MOST_ATTEMPTS) };
      logger.error("Failed to fetch user after max retries", failure, { tags });
    } else {
      logger.error("Error fetching user", failure, { tags: { error_type, source: "handleGetUser" } });
    }
    throw failure;
  }
}
