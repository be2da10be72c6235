import type { ComponentType } from "react";
import { loadOnDemand } from "../../../../design-system/behaviour/loadOnDemand.tsx";
import type { BuilderModalId } from "../state/createMiniprogramCustomisationStore.ts";
import {
  useMiniprogramCustomisationContext,
  useMiniprogramStore,
} from "../state/MiniprogramCustomisationContext.ts";

export interface BuilderDialogProps {
  isOpen: boolean;
  /** Called with `false` by whatever closes the dialog. */
  setOpen: (isOpen: boolean) => void;
}

type LoadDialog = () => Promise<ComponentType<BuilderDialogProps>>;

/** Fetched when they are first opened. */
const LOADERS: Record<BuilderModalId, LoadDialog> = {
  bookingPolicy: async () => (await import("./booking/PolicyDialog.tsx")).BookingPolicyDialog,
  dataPrivacyNotice: async () => (await import("./booking/PolicyDialog.tsx")).DataPrivacyNoticeDialog,
  appreciationMessage: async () =>
    (await import("./booking/AppreciationMessageDialog.tsx")).AppreciationMessageDialog,
  onlineDepositSettings: async () => (await import("./payment/OnlineDepositDialog.tsx")).OnlineDepositDialog,
  onlinePaymentSettings: async () => (await import("./payment/OnlinePaymentDialog.tsx")).OnlinePaymentDialog,
  staffProfile: async () => (await import("./content/StaffProfileDialog.tsx")).StaffProfileDialog,
  gallerySettings: async () => (await import("./gallery/GallerySettingsDialog.tsx")).GallerySettingsDialog,
};

const DIALOGS = new Map(
  Object.entries(LOADERS).map(([id, load]) => [id, loadOnDemand(load, { fallback: null })]),
);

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
