// What a scanned code leads to. Anybody can print a code, so its text is never trusted.
import i18next from "i18next";
import type { NavigateFunction } from "react-router";
import { buildAppointmentDetailsLink } from "../../../core/addresses/appointmentLinks.ts";
import { callShell } from "../../../core/device/shellPlugins.ts";
import { logger } from "../../../core/logging/logger.ts";
import type { AppStore } from "../../../core/session/store/createAppStore.ts";
import { parseQrScanResult, QR_SCAN_RESULT_TYPE, type QrScanResult } from "./parseQrScanResult.ts";

const QR_CODE_HINT = 0;

export function createScanActions(appStore: AppStore, navigate: NavigateFunction) {
  function handleBookingNavigation({ parsedData }: QrScanResult) {
    if (!parsedData?.bookingId) return;
    const shell = appStore.getState();
    shell.setOpenedModal("QR_SCAN_DRAWER", false);
    shell.onIsBottomNavOpenUpdated(false);
    shell.setSelectedBottomNavGroup(null);
    void navigate(buildAppointmentDetailsLink({ id: toPathSegment(parsedData.bookingId) }));
  }

  function handleOpenUrl({ type, originalData }: QrScanResult) {
    if (type === QR_SCAN_RESULT_TYPE.URL) window.open(originalData, "_blank", "noopener,noreferrer");
  }

  async function handleCopyToClipboard(text: string) {
    try {
      await navigator.clipboard.writeText(text);
      appStore
        .getState()
        .addGlobalToast({ toastId: "scan-copied", color: "success", title: i18next.t("Copied") });
    } catch (failure) {
      logger.error("Failed to copy:", failure);
    }
  }

  function handleResult(text: string) {
    const result = parseQrScanResult(text);
    if (result.type === QR_SCAN_RESULT_TYPE.BOOKING) handleBookingNavigation(result);
    else if (result.type === QR_SCAN_RESULT_TYPE.URL) handleOpenUrl(result);
    else void handleCopyToClipboard(text);
  }

  return { handleResult, handleBookingNavigation, handleOpenUrl, handleCopyToClipboard };
}

/** One scan by the phone shell's own scanner. Empty when nothing was read or the person gave up. */
export async function scanWithShell(): Promise<string> {
  try {
    const answer = await callShell<{ ScanResult?: string } | undefined>(
      "CapacitorBarcodeScanner",
      "scanBarcode",
      {
        hint: QR_CODE_HINT,
      },
    );
    return answer?.ScanResult ?? "";
  } catch (failure) {
    if (String(Object(failure).message).includes("process was cancelled")) return "";
    throw failure;
  }
}

/** Browsers read a segment of dots alone as a step upwards, even when it is encoded once. */
const toPathSegment = (id: string) =>
  encodeURIComponent(/^\.+$/.test(id) ? id.replaceAll(".", "%2E") : id.toWellFormed());
