/*
 * Shows the builder's settings dialogs, with the store's `activeModal` as the single switch. A
 * panel writes an id there, the host looks up the component for that id and mounts it, and closing
 * writes `null`, which unmounts it again. Since one field holds the id, two dialogs cannot be open
 * together.
 */
import type { ComponentType } from "react";
import { loadDialog } from "../../../../design-system/overlays/loadDialog.tsx";
import type { BuilderModalId } from "../state/createMiniprogramCustomisationStore.ts";
import {
  useMiniprogramCustomisationContext,
  useMiniprogramStore,
} from "../state/MiniprogramCustomisationContext.ts";

/**
 * The host mounts a dialog just while its id is active, so `isOpen` is true for as long as the
 * dialog exists. `setOpen(true)` has no effect there; `setOpen(false)` clears the id.
 */
export interface BuilderDialogProps {
  isOpen: boolean;
  /** Called with `false` by whatever closes the dialog. */
  setOpen: (isOpen: boolean) => void;
}

type FetchDialog = () => Promise<ComponentType<BuilderDialogProps>>;

/** Fetched when they are first opened. */
const DIALOG_CODE: Record<BuilderModalId, FetchDialog> = {
  bookingPolicy: async () => (await import("./booking/PolicyDialog.tsx")).BookingPolicyDialog,
  dataPrivacyNotice: async () => (await import("./booking/PolicyDialog.tsx")).DataPrivacyNoticeDialog,
  appreciationMessage: async () =>
    (await import("./booking/AppreciationMessageDialog.tsx")).AppreciationMessageDialog,
  onlineDepositSettings: async () => (await import("./payment/OnlineDepositDialog.tsx")).OnlineDepositDialog,
  onlinePaymentSettings: async () => (await import("./payment/OnlinePaymentDialog.tsx")).OnlinePaymentDialog,
  staffProfile: async () => (await import("./content/StaffProfileDialog.tsx")).StaffProfileDialog,
  gallerySettings: async () => (await import("./gallery/GallerySettingsDialog.tsx")).GallerySettingsDialog,
};

/**
 * Built once, outside the component, so that an id keeps the same component type from render to
 * render. A wrapper made while rendering would be a new type each time, and React would throw away
 * what was typed in the dialog.
 */
const DIALOGS = new Map(Object.entries(DIALOG_CODE).map(([id, fetchCode]) => [id, loadDialog(fetchCode)]));

/** The dialogs of the settings panels, one at a time. */
export function MiniprogramModalHost() {
  const { store } = useMiniprogramCustomisationContext();
  const activeModal = useMiniprogramStore((state) => state.activeModal);
  const Dialog = activeModal && DIALOGS.get(activeModal);
  if (!Dialog) return null;
  return (
    <Dialog
      key={activeModal}
      isOpen
      setOpen={(isOpen) => isOpen || store.getState().onActiveModalChanged(null)}
    />
  );
}
