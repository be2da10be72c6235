/*
 * Joins the settings and the appearance of the booking site into one form and takes them apart
 * again on saving. `toFormValues` lays the appearance at the form's root and the settings in the
 * field `websiteClientSettings`. On a save, each document's updater hands over its stored state,
 * the form's changes are applied to that, and only the document's own part is returned. The
 * results of both writes become the form's next record. Uploads still running count as unsaved
 * work, and the form is given their `finish` to wait for.
 */
import i18next from "i18next";
import type { BookingWebsiteAppearance } from "../../../../../contracts/records/BookingWebsiteAppearance.ts";
import type { BookingWebsiteClientSettings } from "../../../../../contracts/records/BookingWebsiteClientSettings.ts";
import { ROUTES } from "../../../../core/addresses/ROUTES.ts";
import { joinEdit } from "../../../../core/services/recordChanges.ts";
import type { FormPictures } from "../../../../design-system/forms/usePictureUpload.ts";
import { type FormEdit, useRecordForm } from "../../../../design-system/forms/useRecordForm.ts";
import { useFormRights } from "../../../../shell/record/useFormRights.ts";
import { useSavedToast } from "../../../../shell/record/useSavedToast.tsx";
import { APPEARANCE_JOINS } from "../../../records/appearanceSchema.ts";
import { CLIENT_SETTINGS_JOINS } from "../../../records/clientSettingsShapes.ts";
import { useBookingWebsiteAppearanceSettings } from "../../../records/useBookingWebsiteAppearanceSettings.ts";
import { useBookingWebsiteSettings } from "../../../records/useBookingWebsiteSettings.ts";
import { useSaveFailureToast } from "../../../widgets/useSaveFailureToast.ts";
import { joinWidgets } from "../panels/landingPageWidgets.ts";
import {
  isGatewayUsed,
  MINIPROGRAM_SETTINGS_SCHEMA,
  type MiniprogramSettingsFormValues,
} from "./miniprogramSettingsSchema.ts";
import type { Uploads } from "./useUploads.ts";

/**
 * The form's starting point and also the shape in which a finished save hands back both documents.
 */
interface StoredSettings {
  websiteClientSettings: BookingWebsiteClientSettings;
  appearance: BookingWebsiteAppearance;
}

type Edit = FormEdit<MiniprogramSettingsFormValues>;

/**
 * `addressField` is a dotted path into the form's values and has to follow any renaming in the
 * settings.
 */
const PICTURES: FormPictures<MiniprogramSettingsFormValues> = {
  paymentInstr: {
    purpose: "OnlinePaymentInstructionImage",
    addressField: "websiteClientSettings.p_custom_paym_instr_attachment",
    isDispensable: true,
  },
};

/** One form over the two documents of the booking site, which one save writes side by side. */
export function useMiniprogramSettingsForm(stored: StoredSettings, uploads: Uploads) {
  const tellSaved = useSavedToast();
  const tellFailure = useSaveFailureToast();
  const { updateBookingWebsiteSettings } = useBookingWebsiteSettings();
  const { updateBookingWebsiteAppearanceSettings } = useBookingWebsiteAppearanceSettings();
  const { canEdit } = useFormRights({ href: ROUTES.SETTINGS_MINIPROGRAM_CUSTOMISATION });

  // The inner `stored` hides the hook's argument of that name: it is what the updater hands over,
  // not what the page was rendered with.
  const saveBehaviour = ({ values, changes, before }: Edit) =>
    updateBookingWebsiteSettings((stored) => {
      // `changes` works on the whole form, so `before` supplies the appearance fields that this
      // document lacks. If no settings come back, the stored ones stand.
      const { websiteClientSettings: joined = stored } = changes({
        ...before,
        websiteClientSettings: stored,
      });
      // The number is checked only while the gateway is in use. With "billplz" chosen in the form
      // the edited number is written; with another channel the stored one stays, so an unchecked
      // number doesn't get in.
      const { recipientPhoneNo } = isGatewayUsed(values.websiteClientSettings) ? joined : stored;
      return joinEdit(stored, { ...joined, recipientPhoneNo })(stored);
    });

  const saveAppearance = ({ changes, before }: Edit) =>
    updateBookingWebsiteAppearanceSettings((appearance) => {
      // The settings are taken out because they belong to the other document; without this they
      // would be written into the appearance too.
      const { websiteClientSettings, ...looks } = changes({ ...before, ...appearance });
      return looks;
    });

  return useRecordForm<MiniprogramSettingsFormValues>({
    record: toFormValues(stored),
    schema: MINIPROGRAM_SETTINGS_SCHEMA,
    pictures: PICTURES,
    joins: {
      ...APPEARANCE_JOINS,
      landingPageWidgets: joinWidgets,
      websiteClientSettings: { fields: CLIENT_SETTINGS_JOINS },
    },
    isDisabled: !canEdit,
    startsUnsaved: uploads.isRunning,
    awaitValues: uploads.finish,
    async save(edit) {
      // Both writes start here, before anything is awaited, so neither waits for the other.
      const writes = [saveBehaviour(edit), saveAppearance(edit)] as const;
      // What is under way has to come to its end, whatever becomes of the other.
      await Promise.allSettled(writes);
      // Both have ended by now, so this only collects the results, or throws if either write
      // failed and so makes the save fail as a whole.
      const [websiteClientSettings, appearance] = await Promise.all(writes);
      return toFormValues({ websiteClientSettings, appearance });
    },
    onSaved: (_, { lacksPicture }) => tellSaved(i18next.t("MiniprogramSettings"), undefined, lacksPicture),
    onFailed: tellFailure,
  });
}

/** Galleries are left to their own dialog. */
const toFormValues = ({
  websiteClientSettings,
  appearance,
}: StoredSettings): MiniprogramSettingsFormValues => ({
  ...appearance,
  landingPageWidgets: appearance.landingPageWidgets?.filter(({ type }) => type !== "gallery") ?? [],
  websiteClientSettings,
});
