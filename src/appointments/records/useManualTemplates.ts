/*
 * Holds the current branch's message templates, offers those of one type as select options, and
 * fills a chosen one with the facts of a booking, customer or payment. TEMPLATE_LIST tells
 * useHeldList how to read, write and remove templates; the hook passes on the resulting actions
 * and adds processTemplate. That method looks a template up by id, builds the variables from the
 * caller's sources and the hook's own, and renders the content with them.
 */
import { useTranslation } from "react-i18next";
import type { ManualTemplate } from "../../../contracts/records/ManualTemplate.ts";
import { useServices } from "../../catalogue/records/useServices.ts";
import { usePosSettings } from "../../checkout/records/usePosSettings.ts";
import { type HeldList, NEW_ID } from "../../core/cache/HeldList.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { useHeldList } from "../../core/cache/useHeldList.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import { useBranchOf } from "../../core/session/useBranchOf.ts";
import { useTimeZone } from "../../core/time/useTimeZone.ts";
import { formatHtmlString } from "../../core/values/htmlTexts.ts";
import { useShouldHideCustomerContacts } from "../../customers/records/useShouldHideCustomerContacts.ts";
import { buildTemplateVariables, type TemplateSources } from "./buildTemplateVariables.ts";
import {
  callDeleteManualTemplate,
  callListManualTemplates,
  callUpsertManualTemplate,
} from "./manualTemplateCalls.ts";
import { renderTemplateContent } from "./renderTemplateContent.ts";

/**
 * Written in lower case, while records may hold "CUSTOMER"; the filter lowers the record's type
 * before it compares.
 */
export type ManualTemplateType = "booking" | "customer" | "receipt";

/**
 * What the hook looks up by itself. processTemplate leaves these out of its parameter type, so
 * callers pass just the records the message is about.
 */
type OwnSources = "branch" | "business" | "getServiceById" | "paymentMethods" | "t";

/**
 * Stands outside the hook, so every render hands useHeldList the same object.
 */
const TEMPLATE_LIST: HeldList<ManualTemplate> = {
  name: "template",
  idField: "templateId",
  key: QUERY_KEYS.templates.manual,
  isOfBranch: true,
  // An answer without a result counts as an empty list, which keeps it apart from a list that is
  // still loading.
  list: async (place) => (await callListManualTemplates(place)).result ?? [],
  // One call serves for new and changed templates; the templateId inside the record tells them
  // apart.
  put: (place, manualTemplate) => callUpsertManualTemplate({ ...place, manualTemplate }),
  remove: (place, templateId) => callDeleteManualTemplate({ ...place, templateId }),
  putsLast: "new",
  knownBy: "templateName",
};

/** What staff of the current branch may write to customers with a few presses. */
export function useManualTemplates({ type }: { type?: ManualTemplateType } = {}) {
  const { t } = useTranslation();
  const { timeZone } = useTimeZone();
  const { business } = useAppContext();
  // processTemplate asks it for the branch of the booking, or of the payment when there is no
  // booking, so that a message can name a branch other than the current one.
  const findBranchOf = useBranchOf();
  const { getServiceById } = useServices();
  // Passed on to buildTemplateVariables, so the member's restriction on customer contacts is known
  // where the message text is filled in.
  const hidesContacts = useShouldHideCustomerContacts().shouldHideContacts;
  const paymentMethods = usePosSettings().posSettings?.customPaymentMethods;
  // The items are undefined until they are loaded. Options and allCount then read as empty and 0,
  // while manualTemplates stays undefined so that a caller can tell the difference.
  const { items: data, getById: getTemplateById, reading, save, edit, remove } = useHeldList(TEMPLATE_LIST);

  // Without a type no template passes the filter and the options are empty, though manualTemplates
  // and allCount still cover the whole list. In processTemplate an unknown id gives empty content.
  // There timeZone stands before the caller's sources and may be replaced by them; the values
  // after the sources win.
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
    ...reading,
    allCount: data?.length ?? 0,
    getTemplateById,
    /** Without an id it is a new template. */
    updateTemplateSettings: (template: Omit<ManualTemplate, "templateId"> & Partial<ManualTemplate>) =>
      save({ ...template, templateId: template.templateId || NEW_ID }),
    /** Takes the edited fields alone. */
    editManualTemplate: edit,
    deleteManualTemplate: remove,
    /** The text of a template with its variables filled, as markup. */
    processTemplate: ({
      templateId,
      ...sources
    }: { templateId: string } & Omit<TemplateSources, OwnSources>): string =>
      renderTemplateContent(
        getTemplateById(templateId)?.content ?? "",
        buildTemplateVariables({
          timeZone,
          ...sources,
          branch: findBranchOf(sources.booking ?? sources.payment),
          business,
          getServiceById,
          hidesContacts,
          paymentMethods,
          t,
        }),
      ),
  };
}
