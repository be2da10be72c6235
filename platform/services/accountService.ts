import type { AccountService } from "../../contracts/services/AccountService.ts";
import { defineService } from "../defineService.ts";
import { shelfOf } from "../shelfOf.ts";
import { isMakersStaff } from "./rights.ts";

export const accountService = defineService<AccountService>({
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
});
