/*
 * Answers the calls about a business itself, its members, branches and settings, and takes in the
 * calls of several neighbouring modules. A handler usually checks the caller's rights first, then
 * works on the shelves of the store, where records lie under an owner's id and their own. Refusals
 * are thrown, and `found` turns a missing record into one. Who may write depends on the record:
 * the organisation's admins, a branch's admin, or for settings also members with the right
 * permission.
 */
import { randomUUID } from "node:crypto";
import { PERMISSION_LEVEL } from "../../contracts/permissions.ts";
import type { BusinessService } from "../../contracts/services/BusinessService.ts";
import { isAdmin, isMakersStaff } from "../../rules/administrators.ts";
import type { Caller } from "../Caller.ts";
import { defineService } from "../defineService.ts";
import { isOverrideTokenValid } from "../overrideTokens.ts";
import { Refusal } from "../Refusal.ts";
import { shelfOf } from "../shelfOf.ts";
import { timeZoneOf } from "../timeZoneOf.ts";
import { assetCalls } from "./assetCalls.ts";
import { changeMember } from "./changeMember.ts";
import { customerAnalyticsCalls } from "./customerAnalyticsCalls.ts";
import { customerCalls } from "./customerCalls.ts";
import { deleteBranch } from "./deleteBranch.ts";
import { found } from "./found.ts";
import { integrationCalls } from "./integrationCalls.ts";
import { keepDays } from "./keepDays.ts";
import { longTextCalls } from "./longTextCalls.ts";
import { readMemberSetting, writeMemberSetting } from "./memberSettings.ts";
import { requireBranchAdmin, requireLevel, requireMember, requireOrgAdmin, requireSelf } from "./rights.ts";

/**
 * The spread sets come first, so a path written out below would replace the same path in one of
 * them as a whole, with its other methods.
 */
export const businessService = defineService<BusinessService>({
  ...assetCalls,
  ...customerCalls,
  ...customerAnalyticsCalls,
  ...integrationCalls,
  ...longTextCalls,
  "/business/{businessId}": {
    get({ params: { businessId }, caller, store }) {
      requireMember(caller, businessId);
      // A business is filed under its own id twice, as owner and as record.
      return found(shelfOf(store, "businesses").get(businessId, businessId));
    },
    patch({ params: { businessId }, body, caller, store, now }) {
      requireOrgAdmin(caller, businessId);
      const businesses = shelfOf(store, "businesses");
      const business = found(businesses.get(businessId, businessId));
      // Looked up only when a shortcode is sent. Finding this business itself is no conflict, so a
      // form that sends its unchanged shortcode back passes.
      const owner = body.shortcode && businesses.find(({ shortcode }) => shortcode === body.shortcode);
      if (owner && owner.businessId !== businessId)
        throw new Refusal(409, "Another business has this shortcode");
      const { timeZone: to } = body;
      return store.together(() => {
        // Has to come before the put, because `timeZoneOf` needs the zone the business had until
        // now. Once the new one is stored, `from` and `to` would be the same.
        if (to) keepDays(store, businessId, { from: timeZoneOf(store, businessId), to, now: now() });
        // Fields that were not sent stay as they are. The id comes last so that the body cannot
        // change it.
        return businesses.put(businessId, businessId, { ...business, ...body, businessId });
      });
    },
  },
  "/b/shortcode/{shortcode}": {
    // Asked about names that are taken, so strangers learn no more than that.
    get({ params: { shortcode }, store }) {
      const { businessId, name } = found(
        shelfOf(store, "businesses").find((business) => business.shortcode === shortcode),
      );
      // Picked one by one, as no membership is checked here and the whole record must not go out.
      return { businessId, name, shortcode };
    },
  },
  "/business/{businessId}/users": {
    get({ params: { businessId }, caller, store }) {
      requireMember(caller, businessId);
      return shelfOf(store, "members").list(businessId);
    },
  },
  "/business/{businessId}/users/{userId}": {
    // Makes no check of its own: `changeMember` gets the caller and decides on rights for each
    // operation.
    put: ({ params, body, caller, ...tools }) => ({ user: changeMember(tools, caller, params, body) }),
  },
  "/business/{businessId}/branches": {
    get({ params: { businessId }, caller, store }) {
      requireMember(caller, businessId);
      return shelfOf(store, "branches").list(businessId);
    },
    // Edits a branch or adds one, depending on whether the id that was sent exists. An unknown id
    // is not an error but a request for a new branch, which takes the rights of an organisation's
    // admin.
    put({ params: { businessId }, body, caller, store, now }) {
      const branches = shelfOf(store, "branches");
      if (branches.get(businessId, body.branchId) !== undefined) {
        requireBranchAdmin(caller, businessId, body.branchId);
        return branches.put(businessId, body.branchId, { ...body, businessId });
      }
      requireOrgAdmin(caller, businessId);
      // The id that was sent, "create" for instance, is never used for a new branch.
      const branchId = randomUUID();
      return branches.put(businessId, branchId, { ...body, businessId, branchId }, now());
    },
  },
  "/business/{businessId}/branches/{branchId}": {
    get({ params: { businessId, branchId }, caller, store }) {
      requireMember(caller, businessId);
      return found(shelfOf(store, "branches").get(businessId, branchId));
    },
    delete({ params: { businessId, branchId }, caller, store, now }) {
      requireOrgAdmin(caller, businessId);
      const deletion = { store, businessId, branchId, userId: caller.userId, now: now() };
      store.together(() => deleteBranch(deletion));
    },
  },
  "/b/{businessId}/validateBusinessOverride": {
    // A caller who is no member of the maker's staff is refused before the token is looked at. A
    // bad token is an ordinary answer, "invalid", and not a refusal.
    post({ body, caller: { member }, store, now }) {
      if (member === undefined || !isMakersStaff(member)) throw new Refusal(403, "Only for Orvella's staff");
      return { status: isOverrideTokenValid(store, body, now()) ? "valid" : "invalid" };
    },
  },
  "/b/{id}/s/{settingId}": {
    get({ params: { id, settingId }, caller, store }) {
      requireMember(caller, readOwner(id).businessId);
      // Not wrapped in `found`: settings that were never saved are a normal case and answer 204
      // rather than 404.
      return shelfOf(store, "settings").get(id, settingId);
    },
    put({ params: { id, settingId }, body, caller, store }) {
      const { businessId, branchId } = readOwner(id);
      const settings = shelfOf(store, "settings");
      // The ids are laid over the fields, so a body cannot claim to belong to another business,
      // branch or setting than the one in the path.
      const save = (fields: object) =>
        settings.put(id, settingId, { ...fields, businessId, branchId, settingId });
      const member = requireMember(caller, businessId);
      // Applies to the business's own POS document alone, not to a branch's. Admins are left out
      // because they may save all of it. It has to stand before the check of rights, which would
      // refuse these members.
      if (settingId === "POS" && id === businessId && member.permissions?.pos && !isAdmin(member)) {
        // The till sends the whole document, and decides on nothing in it but whether receipts show notes.
        const stored = settings.get(id, settingId);
        // With a stored tax rate of 8, sending a rate of 0 and `showNote` false keeps the 8 and
        // switches notes off. `??` is needed because `||` would take that false for nothing sent.
        return save({ ...stored, showNote: body.showNote ?? stored?.showNote });
      }
      requireSettingsRight(caller, settingId, businessId, branchId);
      return save(body);
    },
  },
  "/b/{businessId}/u/{userId}/s/{settingId}": {
    get({ params, caller, ...tools }) {
      requireSelf(caller, params);
      return readMemberSetting(tools, params);
    },
    put({ params, body, caller, ...tools }) {
      requireSelf(caller, params);
      return writeMemberSetting(tools, params, body);
    },
  },
});

/** A branch's documents have its id behind that of the business. */
function readOwner(id: string): { businessId: string; branchId?: string } {
  // "seri-melati|bangsar" gives the business "seri-melati" and the branch "bangsar". Without a bar
  // `branchId` is undefined, which is how the callers recognise a document of the business itself.
  const [businessId = "", branchId] = id.split("|");
  return { businessId, branchId };
}

/** Edited on the catalogue's pages, by whoever may edit there. */
const CATALOGUE_SETTINGS = ["COMMISSIONS", "REWARD_PROGRAMS"];

/**
 * The branch is looked at first, so a branch's document goes by that branch's administrators even
 * when it is one of the catalogue's settings. Any setting not listed falls to the organisation's
 * admins.
 */
function requireSettingsRight(caller: Caller, settingId: string, businessId: string, branchId?: string) {
  if (branchId !== undefined) requireBranchAdmin(caller, businessId, branchId);
  else if (CATALOGUE_SETTINGS.includes(settingId)) {
    requireLevel(requireMember(caller, businessId), "catalogues", PERMISSION_LEVEL.EDIT);
  } else requireOrgAdmin(caller, businessId);
}
