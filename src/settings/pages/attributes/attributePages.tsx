// The fields that a business adds to its customers and to its bookings: one page, described twice.
import { useTranslation } from "react-i18next";
import { useBookingAttributeConfig } from "../../../appointments/records/useBookingAttributeConfig.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { joinEdit } from "../../../core/services/recordChanges.ts";
import { useAppContext, useAppStore } from "../../../core/session/AppContext.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import type { AttributeList } from "../../../customers/records/useAttributeConfig.ts";
import { useCustomerAttributeConfig } from "../../../customers/records/useCustomerAttributeConfig.ts";
import type { FormEdit } from "../../../design-system/forms/useRecordForm.ts";
import { RelevantSettingsCard } from "../../widgets/RelevantSettingsCard.tsx";
import { SettingsFormPage } from "../../widgets/SettingsFormPage.tsx";
import { settingsPage } from "../../widgets/settingsPage.tsx";
import { AttributesEditor } from "./AttributesEditor.tsx";
import {
  ATTRIBUTE_JOINS,
  type AttributesValues,
  attributesSchema,
  toStoredAttributes,
} from "./attributesForm.ts";
import { useTemplateStoring } from "./useTemplateStoring.ts";

/**
 * Without a default, as `createAttribute` sets `required` to false by itself.
 */
const REQUIRED = { name: "required", i18nLabel: "Required" } as const;

/**
 * The names in `checkboxes` decide which flags a save writes, so a flag missing here is left out
 * of an edited customer field. `showInTooltip` is on for a new field, while an older one without
 * the flag merely shows as ticked.
 */
const CUSTOMER = {
  attributeType: "customer",
  href: ROUTES.SETTINGS_CUSTOMERS_ATTRIBUTES,
  useConfig: useCustomerAttributeConfig,
  i18nTitle: "CustomerAttributes",
  i18nDescription: "CustomerAttributesDescription",
  i18nEmpty: "CreateCustomerAttributesToCollectAdditionalInformation",
  checkboxes: [
    REQUIRED,
    { name: "hideWhenEmpty", i18nLabel: "HideWhenEmpty" },
    {
      name: "showInTooltip",
      i18nLabel: "ShowInQuickPreview",
      defaultValue: true,
      i18nHelpText: "ShowInQuickPreviewExplanation",
    },
  ],
} as const;

/**
 * Has the same shape as `CUSTOMER`, so that one form can serve both.
 */
const BOOKING = {
  attributeType: "booking",
  href: ROUTES.SETTINGS_BOOKING_ATTRIBUTES,
  useConfig: useBookingAttributeConfig,
  i18nTitle: "BookingAttributes",
  i18nDescription: "BookingAttributesDescription",
  i18nEmpty: "CreateBookingAttributesToCollectAdditionalInformation",
  checkboxes: [
    REQUIRED,
    {
      name: "showInSummary",
      i18nLabel: "ShowInSummary",
      defaultValue: true,
      i18nHelpText: "ShowInSummaryExplanation",
    },
  ],
} as const;

export const CustomerAttributesPage = settingsPage(CUSTOMER.href, () => <AttributesForm kind={CUSTOMER} />);

export const BookingAttributesPage = settingsPage(BOOKING.href, () => <AttributesForm kind={BOOKING} />);

/**
 * `useConfig` is a hook taken from `kind`, so a mounted form must keep the kind it started with.
 * Both pages pass a constant.
 */
function AttributesForm({ kind }: { kind: typeof CUSTOMER | typeof BOOKING }) {
  const { attributeType, href, useConfig, checkboxes } = kind;
  const { t } = useTranslation();
  const businessId = useAppContext().business?.businessId;
  const addToast = useAppStore((state) => state.addGlobalToast);
  const { attributeConfig, error, refetch, updateConfig } = useConfig(businessId);
  const storeTemplate = useTemplateStoring(businessId);
  const title = t(kind.i18nTitle);

  // Templates go first and the list last, so that the list never names a template whose upload
  // failed. What it returns is the joined list, which can hold a colleague's fields too.
  async function save({
    before,
    findBefore,
    changes,
  }: FormEdit<AttributesValues>): Promise<AttributesValues> {
    const typed = { ...before, ...changes(before) };
    try {
      // The first failure rejects the whole, but uploads already under way are not called off. The
      // next save therefore has to cope with templates that did get through.
      const withTemplates = await Promise.all(typed.attributes.map(storeTemplate));
      const attributes = toStoredAttributes(withTemplates, before.attributes, checkboxes);
      // The edit is applied to the list as stored at that moment, not written over it. If "Green"
      // became "Green, Black" here while storage went to "ALL, Green", the result is "ALL, Green,
      // Black". `findBefore` supplies the state against which the edit is measured.
      return await updateConfig((stored) =>
        joinEdit<AttributeList>(findBefore(stored), { attributes }, ATTRIBUTE_JOINS)(stored),
      );
    } catch (failure) {
      // The reason shows in the banner.
      addToast({
        toastId: createRandomId(),
        color: "danger",
        title: t("Error"),
        children: t("FailedToSaveForm", { formName: title }),
      });
      // Thrown on, so that the form learns of the failure. Otherwise the save would end normally
      // with undefined in place of the values.
      throw failure;
    }
  }

  return (
    <SettingsFormPage<AttributesValues>
      href={href}
      title={title}
      header={{ description: t(kind.i18nDescription) }}
      crumbsBetween={
        attributeType === "booking" ? [{ label: t("Bookings"), href: ROUTES.SETTINGS_BOOKING }] : []
      }
      document={attributeConfig && { attributes: attributeConfig.attributes }}
      error={error}
      refetch={refetch}
      schema={attributesSchema}
      fieldNames={{ attributes: "FieldName" }}
      save={save}
      hidesRelevantSettings
    >
      <AttributesEditor
        attributeType={attributeType}
        checkboxes={checkboxes}
        emptyStateTitle={t("NoFieldYett", { field: title.toLowerCase() })}
        emptyStateDescription={t(kind.i18nEmpty)}
        footerSlot={<RelevantSettingsCard currentPage={href} />}
      />
    </SettingsFormPage>
  );
}
