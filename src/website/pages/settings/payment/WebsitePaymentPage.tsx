/*
 * Builds the payment settings page on the same stored record and shared form page as the booking
 * experience, with its own schema, field names and picture upload. The form page reads the record,
 * checks it and hands the changes to the save, while the cards inside only bind fields.
 */
import { useTranslation } from "react-i18next";
import * as z from "zod/mini";
import type { BookingWebsiteClientSettings } from "../../../../../contracts/records/BookingWebsiteClientSettings.ts";
import { ROUTES } from "../../../../core/addresses/ROUTES.ts";
import type { FormPictures } from "../../../../design-system/forms/usePictureUpload.ts";
import { settingsPage } from "../../../../settings/widgets/settingsPage.tsx";
import { CLIENT_SETTINGS_JOINS, PAYMENT_SHAPE } from "../../../records/clientSettingsShapes.ts";
import { useBookingWebsiteSettings } from "../../../records/useBookingWebsiteSettings.ts";
import { WebsiteFormPage } from "../WebsiteFormPage.tsx";
import { PaymentCards } from "./PaymentCards.tsx";

const HREF = ROUTES.SETTINGS_WEBSITE_PAYMENT;

/**
 * Loose, so that the settings of other pages in the same record pass validation untouched.
 */
const paymentSchema = z.looseObject(PAYMENT_SHAPE);

/**
 * The percentage and the fixed amount of a deposit share one name, because to the user both are
 * the deposit amount.
 */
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

/**
 * The chosen file lives under paymentInstr only until the save, and the stored address goes to
 * addressField. As the picture is dispensable, a failed upload doesn't hold back the other
 * changes: they are saved and the picture stays chosen for another try.
 */
const PICTURES: FormPictures<PaymentValues> = {
  paymentInstr: {
    purpose: "OnlinePaymentInstructionImage",
    addressField: "p_custom_paym_instr_attachment",
    isDispensable: true,
  },
};

function PaymentForm() {
  const { t } = useTranslation();
  const website = useBookingWebsiteSettings();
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
      pictures={PICTURES}
      joins={CLIENT_SETTINGS_JOINS}
      save={({ changes }) => website.updateBookingWebsiteSettings(changes)}
    >
      <PaymentCards />
    </WebsiteFormPage>
  );
}
