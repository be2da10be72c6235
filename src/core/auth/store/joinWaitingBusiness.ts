import { logger } from "../../logging/logger.ts";
import { isUnreachable } from "../../services/takeAnswer.ts";
import { enterBusiness, nameJoinFailure } from "../calls/joinBusiness.ts";
import { findWaitingInvitation } from "../forms/waitingStep.ts";
import type { AuthTools } from "./AuthTools.ts";
import { showToast } from "./showToast.ts";

/**
 * Takes up the invitation that waited for the sign-in; answers whether the dashboard now opens afresh. Comes before
 * the screens learn of the sign-in: they would load the business that this one replaces.
 */
export async function joinWaitingBusiness(tools: AuthTools, email: string): Promise<boolean> {
  const invitation = findWaitingInvitation(email);
  if (invitation === undefined) return false;
  try {
    await enterBusiness(tools, email, invitation);
    return true;
  } catch (failure) {
    // Without a word from the service the invitation goes on waiting.
    if (isUnreachable(failure)) throw failure;
    logger.error("Failed to join the business of an invitation", failure);
    showToast(tools, "joinWaitingBusiness/errorToast", "join-error", nameJoinFailure(failure));
    return false;
  }
}
