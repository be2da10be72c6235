/*
 * Turns the counts of an import into one toast, whose colour tells how well it went. It asks
 * i18next directly, as it is a plain function and cannot use the translation hook.
 */
import i18next from "i18next";
import type { ToastItem } from "../../../core/toasts/ToastItem.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import type { ContactsImportResult } from "./useDeviceContactsImport.ts";

/** Says how an import ended. */
export function createContactsImportToast(result: ContactsImportResult): ToastItem {
  return { toastId: createRandomId(), size: "small", ...describe(result) };
}

function describe(result: ContactsImportResult): Partial<ToastItem> {
  const { successful, failed, existing, total, isUncertain } = result;
  // Without a remark the joined text is "", which becomes undefined so that the toast has no
  // children.
  const children =
    [
      existing > 0 && i18next.t("ContactsThereAlready", { count: existing }),
      isUncertain && i18next.t("ContactsImportUncertain"),
    ]
      .filter(Boolean)
      .join(" ") || undefined;
  // Contacts that existed already are no failure: 3 new and 1 existing out of 4 give success.
  if (failed === 0) {
    const title = i18next.t("DataImportedSuccessfully", { count: successful });
    return { color: "success", iconName: "tick", title, children };
  }
  // With 35 of 60 imported this is a warning. Red is left for an import where nothing came in,
  // nobody was there before and no outcome is in doubt.
  if (successful > 0 || existing > 0 || isUncertain) {
    const title = i18next.t("ContactsImportPartialFail", { success: successful, total });
    return { color: "warning", title, children };
  }
  return { color: "danger", title: i18next.t("ContactSaveFailed") };
}
