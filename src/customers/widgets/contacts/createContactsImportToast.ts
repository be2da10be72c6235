import i18next from "i18next";
import type { ToastItem } from "../../../core/toasts/ToastItem.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import type { ContactsImportResult } from "./useDeviceContactsImport.ts";

/** Says how an import ended. */
export function createContactsImportToast(result: ContactsImportResult): ToastItem {
  return { toastId: createRandomId(), size: "small", ...describe(result) };
}

function describe({ successful, failed, total, isUncertain }: ContactsImportResult): Partial<ToastItem> {
  const children = isUncertain ? i18next.t("ContactsImportUncertain") : undefined;
  if (failed === 0) {
    const title = i18next.t("DataImportedSuccessfully", { count: successful });
    return { color: "success", iconName: "tick", title };
  }
  if (successful > 0 || isUncertain) {
    const title = i18next.t("ContactsImportPartialFail", { success: successful, total });
    return { color: "warning", title, children };
  }
  return { color: "danger", title: i18next.t("ContactSaveFailed") };
}
