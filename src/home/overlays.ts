/*
 * Names the overlays of home, each with a function that imports it when called.
 */
import type { ShellOverlays } from "../shell/frame/overlays/ShellOverlays.ts";

export const overlays: ShellOverlays = {
  MIGRATION_HELPER_MODAL: async () =>
    (await import("./widgets/MigrationHelperModal.tsx")).MigrationHelperModal,
};
