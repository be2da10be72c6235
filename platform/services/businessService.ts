import type { BusinessService } from "../../contracts/services/BusinessService.ts";
import { defineService } from "../defineService.ts";
import { shelfOf } from "../shelfOf.ts";
import { found } from "./found.ts";
import { requireMember } from "./rights.ts";

export const businessService = defineService<BusinessService>({
  "/business/{businessId}": {
    get({ params: { businessId }, caller, store }) {
      requireMember(caller, businessId);
      return found(shelfOf(store, "businesses").get(businessId, businessId));
    },
  },
  "/business/{businessId}/users": {
    get({ params: { businessId }, caller, store }) {
      requireMember(caller, businessId);
      return shelfOf(store, "members").list(businessId);
    },
  },
  "/business/{businessId}/branches": {
    get({ params: { businessId }, caller, store }) {
      requireMember(caller, businessId);
      return shelfOf(store, "branches").list(businessId);
    },
  },
  "/business/{businessId}/branches/{branchId}": {
    get({ params: { businessId, branchId }, caller, store }) {
      requireMember(caller, businessId);
      return found(shelfOf(store, "branches").get(businessId, branchId));
    },
  },
});
