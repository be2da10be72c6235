import { useTranslation } from "react-i18next";
import { useAppStore } from "../../../../core/session/AppContext.ts";
import { createRandomId } from "../../../../core/values/createRandomId.ts";

/** Tells what became of something that the builder has stored at once. */
export function useBuilderToast() {
  const { t } = useTranslation();
  const addToast = useAppStore((state) => state.addGlobalToast);
  return (color: "success" | "warning" | "danger", children: string): void => {
    const title = color === "success" ? t("Success") : t("Error");
    addToast({ toastId: createRandomId(), color, title, children });
  };
}
