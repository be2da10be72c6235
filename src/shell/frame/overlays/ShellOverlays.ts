// What an area's overlays.ts says about the drawers and dialogs that it gives to the whole shell:
//
//   export const overlays: ShellOverlays = {
//     LANGUAGE_DRAWER: async () => (await import("./LanguageDrawer.tsx")).LanguageDrawer,
//   };
//
// The shell finds the file by itself, in the folder of an area or in one of the shell's own. Any control opens the
// overlay by its id (`setOpenedModal` of the app store); while nobody brings it, that control does not show.
import type { ComponentType } from "react";
import type { APP_MODAL } from "../../../core/session/store/APP_MODAL.ts";

/** An overlay is drawn only while it is open, so it always begins anew. */
export interface ShellOverlayProps {
  isOpen: boolean;
  setOpen: (isOpen: boolean) => void;
}

/** Each fetches its code when it is first opened. */
export type ShellOverlays = Partial<Record<APP_MODAL, () => Promise<ComponentType<ShellOverlayProps>>>>;
