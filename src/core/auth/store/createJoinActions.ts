// Following an invitation into a business.
import type { InvitedMember } from "../../../../contracts/services/AccountActions.ts";
import { enterBusiness } from "../calls/joinBusiness.ts";
import { type Invitation, keepWaitingStep } from "../forms/waitingStep.ts";
import type { AuthTools } from "./AuthTools.ts";
import { fillSignIn } from "./leadToSignIn.ts";
import { submitForm } from "./submitForm.ts";

/** Few visits come from an invitation, so what takes a new person in comes with the first attempt. */
const loadFlows = () => import("./joinFlows.ts");

export const createJoinActions = (tools: AuthTools) => ({
  /** Whoever has an account goes on to the sign-in, and joins then. */
  onInvitationOpened(email: string, { businessId, userId }: InvitedMember): void {
    fillSignIn(tools, "onInvitationOpened", email);
    const link = location.pathname + location.search;
    keepWaitingStep({ form: "loginForm", email, invitation: { businessId, userId, link } });
  },

  /** For whoever is signed in. Rejects if she is not taken in. */
  onInvitationAccepted: (invitation: Invitation, mayLoseOwnBusiness?: boolean): Promise<void> =>
    enterBusiness(tools, tools.get().user?.email ?? "", invitation, mayLoseOwnBusiness),

  onJoinClicked: (invited: InvitedMember) =>
    submitForm(tools, "handleSignUpClicked/submittedOnce", "signUpForm", "validateJoin", async (fields) =>
      (await loadFlows()).signUpInvited(tools, invited, fields),
    ),

  onJoinConfirmed: () =>
    submitForm(
      tools,
      "handleJoinConfirmed/submittedOnce",
      "joinConfirmForm",
      "validateJoinConfirm",
      async (fields) => (await loadFlows()).confirmInvited(tools, fields),
    ),
});
