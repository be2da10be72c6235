/*
 * Answers the calls around a person's account: the first load of the dashboard, notifications,
 * broadcasts, sign-up sessions and joining a business. The handlers spread in from other modules
 * come first, so a path written here would replace one of theirs with the same key. Handlers under
 * "open" read no caller, while those for a member's or a business's data check the caller against
 * the path or body before they touch the store. A newcomer passes from a sign-up session to
 * joining, which changes the store first and the attributes of the sign-in after it.
 */
import { randomUUID } from "node:crypto";
import { LIST_OPERATOR } from "../../contracts/lists.ts";
import { MIGRATION_STEPS } from "../../contracts/migration.ts";
import type { AccountActions } from "../../contracts/services/AccountActions.ts";
import type { AccountService } from "../../contracts/services/AccountService.ts";
import { isMakersStaff } from "../../rules/administrators.ts";
import { auditCalls } from "../audit/auditCalls.ts";
import { listBroadcasts, markViewed } from "../broadcasts.ts";
import { defineService } from "../defineService.ts";
import { importCalls } from "../imports/importCalls.ts";
import { changeMarks, notify, scopeOfNotifications, shelfOfNotifications } from "../notifications.ts";
import { joinBusiness } from "../onboarding/joinBusiness.ts";
import { readSignupSession, saveSignupSession } from "../onboarding/signupSessions.ts";
import { TIPS } from "../seed/news/NEWS.ts";
import { shelfOf } from "../shelfOf.ts";
import { answerList } from "./answerList.ts";
import { found } from "./found.ts";
import { userStateCalls } from "./homeCalls.ts";
import { personalCalls } from "./personalCalls.ts";
import { requireMember, requireOrgAdmin, requireSelf } from "./rights.ts";

export const accountService = defineService<AccountService & AccountActions>({
  ...userStateCalls,
  ...personalCalls,
  ...importCalls,
  ...auditCalls,
  "/initial": {
    // The ids in the body are only claims: the token says who is asking.
    post({ caller: { member }, body, store }) {
      // A caller without a member gets an empty list, not a refusal.
      if (member === undefined) return { result: [] };
      // The overwritingBusinessId counts for the maker's staff alone. From anyone else it is
      // ignored without an error, and the member's own business is answered. The user in the
      // answer stays the caller in both cases, even when the business and branches are those of
      // another.
      const isLookingElsewhere = isMakersStaff(member) && body.overwritingBusinessId;
      const businessId = isLookingElsewhere ? String(body.overwritingBusinessId) : member.businessId;
      const business = shelfOf(store, "businesses").get(businessId, businessId);
      return { result: [{ user: member, business, branches: shelfOf(store, "branches").list(businessId) }] };
    },
  },
  "/funnel-event": {
    post: {
      open({ body, store, now }) {
        // A random key for each call makes a repeated event a further record, so that two equal
        // bodies are both kept.
        store.shelf("funnelEvents").put("", randomUUID(), body, now());
        return { received: true };
      },
    },
  },
  "/session/logout": { post: () => {} },
  "/migration": {
    post({ body: { businessId, type }, caller, store }) {
      requireOrgAdmin(caller, businessId);
      // An unknown step is reported in the body and not thrown, so a client has to read success
      // and message.
      if (!MIGRATION_STEPS.includes(type)) return { success: false, message: "No such step" };
      const businesses = shelfOf(store, "businesses");
      const business = found(businesses.get(businessId, businessId));
      // Only the last entry of MIGRATION_STEPS changes the record. The earlier steps are accepted
      // and leave the business as it was, so adding a step at the end of that list moves the point
      // at which the version switches.
      if (type === MIGRATION_STEPS.at(-1)) {
        businesses.put(businessId, businessId, { ...business, orvellaVersion: "tessaro" });
      }
      return { success: true, message: "" };
    },
  },
  "/b/{businessId}/u/{userId}/notification": {
    post({ params, body, caller, store }) {
      requireSelf(caller, params);
      // The rule under "always" goes in front of the request's own filters, so a client cannot
      // bring back archived notifications by asking for them.
      return answerList(shelfOfNotifications(store), scopeOfNotifications(params), body, {
        newestFirst: true,
        searchIn: ["messageTitle", "messageBody"],
        always: [{ fields: ["archived"], operator: LIST_OPERATOR.DIFFERS, value: true }],
      });
    },
  },
  "/b/{businessId}/u/{userId}/notification/test": {
    post({ params, caller, store, now }) {
      requireSelf(caller, params);
      return notify(store, params, { type: "TEST" }, now());
    },
  },
  "/b/{businessId}/u/{userId}/notifications/action": {
    post({ params, body, caller, store }) {
      requireSelf(caller, params);
      changeMarks(store, params, body);
    },
  },
  "/merchants/{merchantId}/broadcasts": {
    get({ params: { merchantId }, query, caller, store, now }) {
      // The merchantId is a business id under another name: it goes into the same member check as
      // businessId does elsewhere.
      requireMember(caller, merchantId);
      return { broadcasts: listBroadcasts(store, merchantId, query, now()), tips: TIPS };
    },
  },
  "/merchants/{merchantId}/broadcasts/{broadcastId}/dismiss": {
    post({ params: { merchantId, broadcastId }, caller, store, now }) {
      requireMember(caller, merchantId);
      markViewed(store, merchantId, broadcastId, now());
      return { success: true };
    },
  },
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
    post({ store, now, identity, caller, body }) {
      // The attributes are set only after joinBusiness has returned. If joining throws, the next
      // line is not reached, and the sign-in does not point to a membership that was never made.
      const { businessId, userId } = store.together(() => joinBusiness({ store, now }, caller, body));
      identity.setAttributes(caller.username, { "custom:businessId": businessId, "custom:userId": userId });
      return { businessId };
    },
  },
});
