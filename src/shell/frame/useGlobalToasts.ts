import { useShallow } from "zustand/react/shallow";
import { useAppStore } from "../../core/session/AppContext.ts";

/** Messages of the whole shell. Those that are to outlive their page have `dismissOnRouteChange` false. */
export const useGlobalToasts = () =>
  useAppStore(
    useShallow((state) => ({
      toasts: state.globalToasts,
      addToast: state.addGlobalToast,
      removeToast: state.removeGlobalToast,
      clearRouteScopedToasts: state.clearRouteScopedToasts,
    })),
  );
