import type { AccountActions } from "../../contracts/services/AccountActions.ts";
import type { AccountService } from "../../contracts/services/AccountService.ts";
import { defineService } from "../defineService.ts";
import { joinBusiness } from "../onboarding/joinBusiness.ts";
import { readSignupSession, saveSignupSession } from "../onboarding/signupSessions.ts";
import { shelfOf } from "../shelfOf.ts";
import { isMakersStaff } from "./rights.ts";

export const accountService = defineService<AccountService & AccountActions>({
  "/initial": {
    // The ids in the body are only claims: the token says who is asking.
    post({ caller: { member }, body, store }) {
      if (member === undefined) return { result: [] };
      const isLookingElsewhere = isMakersStaff(member) && body.overwritingBusinessId;
      const businessId = isLookingElsewhere ? String(body.overwritingBusinessId) : member.businessId;
      const business = shelfOf(store, "businesses").get(businessId, businessId);
      return { result: [{ user: member, business, branches: shelfOf(store, "branches").list(businessId) }] };
    },
  },
  "/session/logout": { post: () => {} },
  "/signup/sessions": {
    post: {
      open({ store, now, body }) {
        const { sessionId } = saveSignupSession(store, body, now());
        return { result: { sessionId } };
      },
    },
  },
  "/signup/sessions/{sessionId}": {
    get: {
      open: ({ store, now, params }) => ({ result: readSignupSession(store, params.sessionId, now()) }),
    },
  },
  "/subscription/actions": {
    // The e-mail in the body is only a claim.
    post({ store, identity, caller, body }) {
      const { businessId, userId } = store.together(() => joinBusiness(store, caller, body.invitationCode));
      identity.setAttributes(caller.username, { "custom:businessId": businessId, "custom:userId": userId });
      return { businessId };
    },
  },
});
