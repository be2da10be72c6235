import { useTranslation } from "react-i18next";
import { useAppStore } from "../../../core/session/AppContext.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";

/** Gives a function that says when a write is through, also to whoever has left the page meanwhile. */
export function useFieldSavedToast(field: string) {
  const { t } = useTranslation();
  const addToast = useAppStore((state) => state.addGlobalToast);
  return async <Saved>(write: Promise<Saved>): Promise<Saved> => {
    const saved = await write;
    addToast({
      toastId: createRandomId(),
      color: "success",
      iconName: "successful",
      title: t("FieldSavedd", { field }),
      children: t("FieldSuccessfullySavedd", { field }),
      dismissOnRouteChange: false,
    });
    return saved;
  };
}
