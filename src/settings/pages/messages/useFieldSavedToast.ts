import { useTranslation } from "react-i18next";
import { useAppStore } from "../../../core/session/AppContext.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";

/** Says that `field` was saved, also on the page that follows. */
export function useFieldSavedToast(field: string) {
  const { t } = useTranslation();
  const addToast = useAppStore((state) => state.addGlobalToast);
  return () =>
    addToast({
      toastId: createRandomId(),
      color: "success",
      iconName: "successful",
      title: t("FieldSavedd", { field }),
      children: t("FieldSuccessfullySavedd", { field }),
      dismissOnRouteChange: false,
    });
}
