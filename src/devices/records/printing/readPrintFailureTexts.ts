/*
 * Looks up the alerts for failed prints through i18next anew at each call.
 */
import i18next from "i18next";
import type { PrintFailureTexts } from "./printJobs.ts";

export const readPrintFailureTexts = (): PrintFailureTexts => ({
  noDevice: i18next.t("connectedDeviceNotFound"),
  noWritableCharacteristic: i18next.t("noWritableCharacteristicFound"),
  error: i18next.t("errorPrintingData"),
});
