import { PERMISSION_LEVEL } from "../../contracts/permissions.ts";
import type { SmartFormTemplate } from "../../contracts/records/SmartForm.ts";
import type { FormsService } from "../../contracts/services/FormsService.ts";
import { requireService } from "../customers/customerRights.ts";
import { defineService } from "../defineService.ts";
import { shelfOf } from "../shelfOf.ts";
import { found } from "./found.ts";
import { requireMember, requireOrgAdmin } from "./rights.ts";

export const formsService = defineService<FormsService>({
  "/b/{businessId}/formResponses": {
    put({ params: { businessId }, body, caller, store, now }) {
      requireService(caller, businessId, PERMISSION_LEVEL.EDIT);
      // The local platform draws no documents: the address is that of the empty form.
      const { s3Key } = body.templateSnapshot;
      const response = { ...body, businessId, url: s3Key, s3Key };
      return shelfOf(store, "formResponses").put(businessId, body.responseId, response, now());
    },
  },
  "/b/{businessId}/formTemplates": {
    put({ params: { businessId }, body, caller, store, now }) {
      requireOrgAdmin(caller, businessId);
      const template = { ...body, businessId, version: body.version ?? 1 };
      return shelfOf(store, "formTemplates").put(businessId, toVersionId(template), template, now());
    },
  },
  "/b/{businessId}/formTemplates/{templateId}": {
    get({ params: { businessId, templateId }, query: { version }, caller, store }) {
      requireMember(caller, businessId);
      const templates = shelfOf(store, "formTemplates");
      if (version) return found(templates.get(businessId, toVersionId({ templateId, version })));
      const versions = templates.list(businessId).filter((template) => template.templateId === templateId);
      return found(versions.sort((one, other) => (other.version ?? 0) - (one.version ?? 0))[0]);
    },
  },
});

const toVersionId = ({ templateId, version }: Pick<SmartFormTemplate, "templateId" | "version">) =>
  `${templateId}#v${version}`;
