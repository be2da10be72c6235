import { useTranslation } from "react-i18next";
import { useAppStore } from "../../core/session/AppContext.ts";
import { createFormSavedToast } from "../../design-system/toasts/createFormSavedToast.ts";
import { CreateAnotherMessage } from "../share/CreateAnotherMessage.tsx";

/** Says that a form was saved, also on the page that follows. */
export function useSavedToast() {
  const { t } = useTranslation();
  const addToast = useAppStore((state) => state.addGlobalToast);
  return (formName: string, createAnotherHref?: string, lacksPicture = false): void => {
    const toast = createFormSavedToast(formName);
    addToast({
      ...toast,
      iconName: "successful",
      children: <CreateAnotherMessage message={toast.children} createAnotherHref={createAnotherHref} />,
      dismissOnRouteChange: false,
      ...(lacksPicture && {
        color: "warning",
        iconName: "error",
        title: t("SavedWithoutPicture", { formName }),
        children: t("SavedWithoutPictureDesc"),
      }),
    });
  };
}
