import type { CatalogueService } from "../../contracts/services/CatalogueService.ts";
import { defineService } from "../defineService.ts";
import { shelfOf } from "../shelfOf.ts";
import { answerList } from "./answerList.ts";
import { requireMember } from "./rights.ts";

export const catalogueService = defineService<CatalogueService>({
  "/business/{businessId}/services": {
    post({ params: { businessId }, body, caller, store }) {
      requireMember(caller, businessId);
      return answerList(shelfOf(store, "services"), businessId, body, {
        searchIn: ["name", "reference", "description"],
      });
    },
  },
});
