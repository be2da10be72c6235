import { useAppStore } from "../../core/session/AppContext.ts";

/** Makes room for a page: closes the inbox in all its forms, and the phone's menu, from which it was opened. */
export function useCloseInbox(): () => void {
  const setOpenedModal = useAppStore((state) => state.setOpenedModal);
  const setMenuOpen = useAppStore((state) => state.onIsBottomNavOpenUpdated);
  return () => {
    setOpenedModal("NOTIFICATION_MODAL", false);
    setOpenedModal("NOTIFICATION_DRAWER", false);
    setMenuOpen(false);
  };
}
