import { useQuery } from "@tanstack/react-query";
import { useTranslation } from "react-i18next";
import type { ManualTemplate } from "../../../contracts/records/ManualTemplate.ts";
import { useServices } from "../../catalogue/records/useServices.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { useAppContext, useAppStore } from "../../core/session/AppContext.ts";
import { useTimeZone } from "../../core/time/useTimeZone.ts";
import { formatHtmlString } from "../../core/values/htmlTexts.ts";
import { OPTION_STATUS_BY_QUERY_STATUS } from "../../core/values/OPTION_STATUS_BY_QUERY_STATUS.ts";
import { useShouldHideCustomerContacts } from "../../customers/records/useShouldHideCustomerContacts.ts";
import { buildTemplateVariables, type TemplateSources } from "./buildTemplateVariables.ts";
import { callListManualTemplates } from "./manualTemplateCalls.ts";
import { renderTemplateContent } from "./renderTemplateContent.ts";
import { useManualTemplateWrites } from "./useManualTemplateWrites.ts";

export type ManualTemplateType = "booking" | "customer" | "receipt";

type OwnSources = "branch" | "business" | "getServiceById" | "t";

/** What staff of the current branch may write to customers with a few presses. */
export function useManualTemplates({ type }: { type?: ManualTemplateType } = {}) {
  const { t } = useTranslation();
  const { timeZone } = useTimeZone();
  const { business } = useAppContext();
  const branch = useAppStore((state) => state.currBranch);
  const { getServiceById } = useServices();
  const hidesContacts = useShouldHideCustomerContacts().shouldHideContacts;
  const [businessId, branchId] = [business?.businessId, branch?.branchId];
  const { data, status, error, isFetching, isLoading, refetch } = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.COLLECTION],
    queryKey: QUERY_KEYS.templates.manual(businessId, branchId),
    async queryFn() {
      const place = { businessId: businessId ?? "", branchId: branchId ?? "" };
      return (await callListManualTemplates(place)).result ?? [];
    },
    enabled: Boolean(businessId && branchId),
  });

  const getTemplateById = (id: string | null): ManualTemplate | null =>
    data?.find(({ templateId }) => templateId === id) ?? null;
  return {
    /** Absent until they are loaded. */
    manualTemplates: data,
    /** Those of the type. */
    manualTemplateOptions: (data ?? [])
      .filter(({ templateType }) => type && templateType?.toLowerCase() === type)
      .map((template) => ({
        label: template.templateName || "-",
        value: template.templateId,
        data: template,
        description: formatHtmlString(template.content).slice(0, 36),
      })),
    optionStatus: OPTION_STATUS_BY_QUERY_STATUS[status],
    error,
    isFetching,
    isLoading,
    refreshData: refetch,
    allCount: data?.length ?? 0,
    getTemplateById,
    ...useManualTemplateWrites(businessId, branchId),
    /** The text of a template with its variables filled, as markup. */
    processTemplate: ({
      templateId,
      ...sources
    }: { templateId: string } & Omit<TemplateSources, OwnSources>): string =>
      renderTemplateContent(
        getTemplateById(templateId)?.content ?? "",
        buildTemplateVariables({ timeZone, ...sources, branch, business, getServiceById, hidesContacts, t }),
      ),
  };
}
