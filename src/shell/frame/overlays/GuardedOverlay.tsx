/*
 * Ties OverlayBoundary to the app store, so that content which throws while it renders lowers its
 * own flag and leaves a toast.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { useAppStore } from "../../../core/session/AppContext.ts";
import type { APP_MODAL } from "../../../core/session/store/APP_MODAL.ts";
import { OverlayBoundary } from "./OverlayBoundary.tsx";

export interface GuardedOverlayProps {
  id: APP_MODAL;
  children: ReactNode;
}

/** An overlay that fails closes and says so, and can be tried again. */
export function GuardedOverlay({ id, children }: GuardedOverlayProps) {
  const { t } = useTranslation();
  const setOpenedModal = useAppStore((state) => state.setOpenedModal);
  const addToast = useAppStore((state) => state.addGlobalToast);
  return (
    <OverlayBoundary
      name={id}
      onFailure={() => {
        // With the flag down, the host in GlobalOverlays unmounts this boundary together with its
        // failed state, and the next opening starts with a fresh one.
        setOpenedModal(id, false);
        addToast({
          toastId: `${id}-failed`,
          color: "danger",
          title: t("SomethingWentWrong"),
        });
      }}
    >
      {children}
    </OverlayBoundary>
  );
}
