// How often a question is asked before it counts as failed, and what the person is told then.
import type { AiChatRequest } from "../../../contracts/services/HelpService.ts";
import { sleep } from "../../core/values/sleep.ts";
import { AiChatError, callAiChat } from "./callAiChat.ts";

/** Milliseconds before the second and the third attempt. */
const PAUSES = [1000, 2000];

export async function askAssistant(request: AiChatRequest, call = callAiChat) {
  for (const pause of PAUSES) {
    try {
      return await call(request);
    } catch (failure) {
      if (!mayPass(failure)) throw failure;
      await sleep(pause);
    }
  }
  return call(request);
}

/** The service is down or out of reach. What it refuses, it would refuse again. */
const mayPass = (failure: unknown) =>
  !(failure instanceof AiChatError) || failure.status === 0 || failure.status >= 500;

/** A text key. */
export function describeAiFailure(failure: unknown) {
  const status = failure instanceof AiChatError ? failure.status : 0;
  if (status === 422) return "AiErrorMessageInvalid";
  if (status === 429) return "AiErrorTooManyRequests";
  return status >= 500 ? "AiErrorServerUnavailable" : "AiErrorGeneric";
}
