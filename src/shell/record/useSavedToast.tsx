/*
 * Builds the toast for a saved form and hands it to the lasting toasts, with a link to create
 * another if an address is given.
 */
import { useTranslation } from "react-i18next";
import { createFormSavedToast } from "../../design-system/toasts/createFormSavedToast.ts";
import { useLastingToast } from "../frame/useLastingToast.ts";
import { CreateAnotherMessage } from "../share/CreateAnotherMessage.tsx";

/** Says that a form was saved, also on the page that follows. */
export function useSavedToast() {
  const { t } = useTranslation();
  const tell = useLastingToast();
  return (formName: string, createAnotherHref?: string, lacksPicture = false): void => {
    const toast = createFormSavedToast(formName);
    // Later keys win: if the picture is missing, the last spread turns the toast into a warning
    // and replaces its children, so the link to another one goes too. Otherwise it spreads false,
    // which adds nothing.
    tell({
      ...toast,
      iconName: "successful",
      children: <CreateAnotherMessage message={toast.children} createAnotherHref={createAnotherHref} />,
      ...(lacksPicture && {
        color: "warning",
        iconName: "error",
        title: t("SavedWithoutPicture", { formName }),
        children: t("SavedWithoutPictureDesc"),
      }),
    });
  };
}
