import { useEffect, useRef, useState } from "react";
import { useFormContext } from "react-hook-form";
import { useTranslation } from "react-i18next";
import * as z from "zod/mini";
import type { BookingWebsiteClientSettings } from "../../../../../contracts/records/BookingWebsiteClientSettings.ts";
import { ROUTES } from "../../../../core/addresses/ROUTES.ts";
import { uploadAssetForUrl } from "../../../../core/assets/callAddAsset.ts";
import { useAppContext, useAppStore } from "../../../../core/session/AppContext.ts";
import { createRandomId } from "../../../../core/values/createRandomId.ts";
import type { FormEdit } from "../../../../design-system/forms/useRecordForm.ts";
import { settingsPage } from "../../../../settings/widgets/settingsPage.tsx";
import { PAYMENT_SHAPE } from "../../../records/clientSettingsShapes.ts";
import { useBookingWebsiteSettings } from "../../../records/useBookingWebsiteSettings.ts";
import { WebsiteFormPage } from "../WebsiteFormPage.tsx";
import { PaymentCards } from "./PaymentCards.tsx";

const HREF = ROUTES.SETTINGS_WEBSITE_PAYMENT;

const paymentSchema = z.looseObject(PAYMENT_SHAPE);

const FIELD_NAMES = {
  p_online_deposit_perc: "DepositAmount",
  p_online_deposit_amt: "DepositAmount",
  p_upfront_disc: "UpfrontPymtDisc",
  p_tax_perc: "OnlineTaxPerc",
  p_other_charges: "AdditionalCharges",
};

interface PaymentValues extends BookingWebsiteClientSettings {
  /** A picture of payment instructions that waits for the save. */
  paymentInstr?: File | null;
}

export const WebsitePaymentPage = settingsPage(HREF, PaymentForm);

function PaymentForm() {
  const { t } = useTranslation();
  const businessId = useAppContext().business?.businessId ?? "";
  const addToast = useAppStore((state) => state.addGlobalToast);
  const website = useBookingWebsiteSettings();
  const unstored = useRef<File>(undefined);
  const [chosenAgain, chooseAgain] = useState<{ picture?: File | undefined }>({});

  async function save({ changes: { paymentInstr: file, ...changes } }: FormEdit<PaymentValues>) {
    const address =
      file && (await uploadAssetForUrl({ businessId, purpose: "OnlinePaymentInstructionImage", file }));
    const saved = await website.updateBookingWebsiteSettings({
      ...changes,
      ...(address && { p_custom_paym_instr_attachment: address }),
    });
    unstored.current = address ? undefined : (file ?? undefined);
    if (unstored.current) {
      addToast({
        toastId: createRandomId(),
        color: "danger",
        title: t("Error"),
        children: t("FailedToUploadImage"),
        dismissOnRouteChange: false,
      });
    }
    return saved;
  }

  return (
    <WebsiteFormPage<PaymentValues>
      href={HREF}
      title={t("Payment")}
      crumb={t("Payment")}
      formName={t("WebsitePayment")}
      document={website.bookingWebsiteSettings}
      error={website.error}
      refetch={website.refetch}
      schema={paymentSchema}
      fieldNames={FIELD_NAMES}
      save={save}
      onSaved={() => chooseAgain({ picture: unstored.current })}
    >
      <PaymentCards />
      <PictureChoice choice={chosenAgain} />
    </WebsiteFormPage>
  );
}

/** The saved form has no picture any more. One that could not be stored stays chosen for the next try. */
function PictureChoice({ choice }: { choice: { picture?: File | undefined } }) {
  const { setValue } = useFormContext<PaymentValues>();
  useEffect(() => {
    if (choice.picture) setValue("paymentInstr", choice.picture, { shouldDirty: true });
  }, [choice, setValue]);
  return null;
}
