/*
 * Sends template changes to the server and, once a call has succeeded, applies the same change to
 * the list cached for this business and branch. Both methods share one query key and first check
 * that the ids are there. A call that fails skips the cache step written after it.
 */
import { useQueryClient } from "@tanstack/react-query";
import type { ManualTemplate } from "../../../contracts/records/ManualTemplate.ts";
import { changeCachedList, deleteListed } from "../../core/cache/cachedLists.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { callDeleteManualTemplate, callUpsertManualTemplate } from "./manualTemplateCalls.ts";

/** Changes a branch's templates and the cached list of them. Both reject with the reason. */
export function useManualTemplateWrites(businessId: string | undefined, branchId: string | undefined) {
  const queryClient = useQueryClient();
  const queryKey = QUERY_KEYS.templates.manual(businessId, branchId);
  // Runs inside the async methods, so a missing id reaches the caller as a rejection and not as an
  // error while rendering. The returned ids are narrowed to strings.
  function requirePlace() {
    if (!businessId || !branchId) throw new Error("Missing businessId or branchId");
    return { businessId, branchId };
  }
  return {
    /** Without an id it is a new template. */
    async updateTemplateSettings(
      template: Omit<ManualTemplate, "templateId"> & Partial<ManualTemplate>,
    ): Promise<ManualTemplate> {
      // An empty templateId counts as missing too, and is sent as "create".
      const manualTemplate = { ...template, templateId: template.templateId || "create" };
      const saved = await callUpsertManualTemplate({ ...requirePlace(), manualTemplate });
      // Matching goes by the id in the answer, as a new template has no id of its own beforehand.
      // A known template is replaced where it stands; an unknown one goes to the end.
      changeCachedList<ManualTemplate>(queryClient, queryKey, (templates) =>
        templates.some(({ templateId }) => templateId === saved.templateId)
          ? templates.map((known) => (known.templateId === saved.templateId ? saved : known))
          : [...templates, saved],
      );
      return saved;
    },
    async deleteManualTemplate(ids: string[]): Promise<void> {
      // Taken before the deletion starts, so that a missing id rejects before the first call is
      // sent.
      const place = requirePlace();
      await deleteListed(queryClient, queryKey, ids, (templateId) =>
        callDeleteManualTemplate({ ...place, templateId }),
      );
      changeCachedList<ManualTemplate>(queryClient, queryKey, (templates) =>
        templates.filter(({ templateId }) => !ids.includes(templateId)),
      );
    },
  };
}
