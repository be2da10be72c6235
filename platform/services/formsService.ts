/*
 * Saves form responses and form templates per business, and reads one template back in its newest
 * or a named version. Each handler checks the caller's rights before it touches a shelf. Every
 * version of a template is its own record, so a read lists the business's templates and filters
 * them instead of looking up one key.
 */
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
      // The spread comes first, so the business in the address wins over one in the body.
      const response = { ...body, businessId, url: s3Key, s3Key };
      return shelfOf(store, "formResponses").put(businessId, body.responseId, response, now());
    },
  },
  "/b/{businessId}/formTemplates": {
    put({ params: { businessId }, body, caller, store, now }) {
      requireOrgAdmin(caller, businessId);
      // The default is set before the key is built: template t sent without a version is kept
      // under t#v1.
      const template = { ...body, businessId, version: body.version ?? 1 };
      return shelfOf(store, "formTemplates").put(businessId, toVersionId(template), template, now());
    },
  },
  "/b/{businessId}/formTemplates/{templateId}": {
    get({ params: { businessId, templateId }, query: { version }, caller, store, origin }) {
      requireMember(caller, businessId);
      const versions = shelfOf(store, "formTemplates")
        .list(businessId)
        .filter((template) => template.templateId === templateId)
        // In an address everything is text.
        .filter((template) => !version || String(template.version) === String(version));
      // Highest version first, so of 1, 3 and 2 the answer is 3 when no version is asked for. An
      // empty list gives undefined here, which found turns into a 404.
      const template = found(versions.sort((one, other) => (other.version ?? 0) - (one.version ?? 0))[0]);
      // The demo's own document lies here, wherever that is.
      const address = template.s3Key && new URL(template.s3Key, origin).href;
      return { ...template, s3Key: address, url: address };
    },
  },
});

const toVersionId = ({ templateId, version }: Pick<SmartFormTemplate, "templateId" | "version">) =>
  `${templateId}#v${version}`;
