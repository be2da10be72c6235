import { APP_MODAL } from "../../../core/session/store/APP_MODAL.ts";
import type { ShellOverlays } from "./ShellOverlays.ts";

const FOUND = import.meta.glob<ShellOverlays>(["../../../*/overlays.ts", "../../*/overlays.ts"], {
  eager: true,
  import: "overlays",
});

export const SHELL_OVERLAYS: ShellOverlays = Object.assign({}, ...Object.values(FOUND));

/** What can be opened: whoever draws a button for an overlay looks here first. */
export const SHELL_OVERLAY_IDS = Object.values(APP_MODAL).filter((id) => id in SHELL_OVERLAYS);
