import { useAppStore } from "../../core/session/AppContext.ts";
import { createFormSavedToast } from "../../design-system/toasts/createFormSavedToast.ts";
import { CreateAnotherMessage } from "../share/CreateAnotherMessage.tsx";

/** Says that a form was saved, also on the page that follows. */
export function useSavedToast() {
  const addToast = useAppStore((state) => state.addGlobalToast);
  return (formName: string, createAnotherHref?: string): void => {
    const toast = createFormSavedToast(formName);
    addToast({
      ...toast,
      iconName: "successful",
      children: <CreateAnotherMessage message={toast.children} createAnotherHref={createAnotherHref} />,
      dismissOnRouteChange: false,
    });
  };
}
