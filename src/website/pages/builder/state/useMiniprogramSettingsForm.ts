import i18next from "i18next";
import { useRef } from "react";
import type { BookingWebsiteAppearance } from "../../../../../contracts/records/BookingWebsiteAppearance.ts";
import type { BookingWebsiteClientSettings } from "../../../../../contracts/records/BookingWebsiteClientSettings.ts";
import { ROUTES } from "../../../../core/addresses/ROUTES.ts";
import { uploadAssetForUrl } from "../../../../core/assets/callAddAsset.ts";
import { describeFailure } from "../../../../core/services/describeFailure.ts";
import { OutcomeUnknown } from "../../../../core/services/lostAnswers.ts";
import { useAppContext, useAppStore } from "../../../../core/session/AppContext.ts";
import { createRandomId } from "../../../../core/values/createRandomId.ts";
import { type FormEdit, useRecordForm } from "../../../../design-system/forms/useRecordForm.ts";
import { createFormSavedToast } from "../../../../design-system/toasts/createFormSavedToast.ts";
import { useFormRights } from "../../../../shell/record/useFormRights.ts";
import { useBookingWebsiteAppearanceSettings } from "../../../records/useBookingWebsiteAppearanceSettings.ts";
import { useBookingWebsiteSettings } from "../../../records/useBookingWebsiteSettings.ts";
import { joinWidgets } from "../panels/landingPageWidgets.ts";
import {
  MINIPROGRAM_SETTINGS_SCHEMA,
  type MiniprogramSettingsFormValues,
} from "./miniprogramSettingsSchema.ts";
import { useStoredWidgets } from "./useStoredWidgets.ts";

interface StoredSettings {
  websiteClientSettings: BookingWebsiteClientSettings;
  appearance: BookingWebsiteAppearance;
}

type Edit = FormEdit<MiniprogramSettingsFormValues>;

/** One form over the two documents of the booking site, which one save writes side by side. */
export function useMiniprogramSettingsForm(stored: StoredSettings) {
  const businessId = useAppContext().business?.businessId ?? "";
  const addToast = useAppStore((state) => state.addGlobalToast);
  const { updateBookingWebsiteSettings } = useBookingWebsiteSettings();
  const { updateBookingWebsiteAppearanceSettings } = useBookingWebsiteAppearanceSettings();
  const { readWidgets } = useStoredWidgets();
  const { canEdit } = useFormRights({ href: ROUTES.SETTINGS_MINIPROGRAM_CUSTOMISATION });
  /** A picture that was not stored stays chosen for the next try. */
  const unstoredPicture = useRef<File>(undefined);

  const tell = (color: "success" | "danger", title: string, children: string) =>
    addToast({ toastId: createRandomId(), color, title, children, dismissOnRouteChange: false });

  async function saveClientSettings({ values, changes }: Edit): Promise<BookingWebsiteClientSettings> {
    const { paymentInstr: file } = values;
    const address =
      file && (await uploadAssetForUrl({ businessId, purpose: "OnlinePaymentInstructionImage", file }));
    const saved = await updateBookingWebsiteSettings({
      ...changes.websiteClientSettings,
      ...(address && { p_custom_paym_instr_attachment: address }),
    });
    unstoredPicture.current = address ? undefined : file;
    // Should the other document fail, the next try has no need of it.
    if (address) form.formMethods.setValue("paymentInstr", undefined, { shouldDirty: true });
    return saved;
  }

  async function saveAppearance({ changes, before }: Edit): Promise<BookingWebsiteAppearance> {
    const { websiteClientSettings, paymentInstr, ...appearance } = changes;
    const { landingPageWidgets: edited } = appearance;
    if (edited) {
      appearance.landingPageWidgets = joinWidgets(
        await readWidgets(),
        before.landingPageWidgets ?? [],
        edited,
      );
    }
    return updateBookingWebsiteAppearanceSettings(appearance);
  }

  const form = useRecordForm<MiniprogramSettingsFormValues>({
    record: toFormValues(stored),
    schema: MINIPROGRAM_SETTINGS_SCHEMA,
    byEntry: ["websiteClientSettings"],
    isDisabled: !canEdit,
    async save(edit) {
      const writes = [saveClientSettings(edit), saveAppearance(edit)] as const;
      // What is under way has to come to its end, whatever becomes of the other.
      await Promise.allSettled(writes);
      const [websiteClientSettings, appearance] = await Promise.all(writes);
      return toFormValues({ websiteClientSettings, appearance });
    },
    onSaved() {
      const formName = i18next.t("MiniprogramSettings");
      addToast({ ...createFormSavedToast(formName), dismissOnRouteChange: false });
      const file = unstoredPicture.current;
      if (!file) return;
      tell("danger", i18next.t("Error"), i18next.t("FailedToUploadImage"));
      form.formMethods.setValue("paymentInstr", file, { shouldDirty: true });
    },
    onFailed(failure) {
      const isUnknown = failure instanceof OutcomeUnknown;
      tell(
        "danger",
        i18next.t("Error"),
        isUnknown ? describeFailure(failure) : i18next.t("FailedToSaveSettings"),
      );
    },
  });
  return form;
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
