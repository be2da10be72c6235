import type { ShellOverlays } from "../shell/frame/overlays/ShellOverlays.ts";

export const overlays: ShellOverlays = {
  DEBUG_SLOT_AVAILABILITY_MODAL: async () =>
    (await import("./widgets/slotCheck/DebugSlotAvailabilityModal.tsx")).DebugSlotAvailabilityModal,
};
