/*
 * Turns a table of overlay loaders into one host for each entry. A host watches its own flag in
 * the app store, draws nothing while it is down, and otherwise draws the content inside
 * GuardedOverlay.
 */
import { type ComponentType, useState } from "react";
import { useAppStore } from "../../../core/session/AppContext.ts";
import type { APP_MODAL } from "../../../core/session/store/APP_MODAL.ts";
import { loadDialog } from "../../../design-system/overlays/loadDialog.tsx";
import { GuardedOverlay } from "./GuardedOverlay.tsx";
import { SHELL_OVERLAYS } from "./SHELL_OVERLAYS.ts";
import type { ShellOverlayProps, ShellOverlays } from "./ShellOverlays.ts";

export interface GlobalOverlaysProps {
  /** All that the areas bring, without it. */
  overlays?: ShellOverlays;
}

/** The drawers and dialogs that any page can open, each by its flag in the app store. */
export function GlobalOverlays({ overlays = SHELL_OVERLAYS }: GlobalOverlaysProps) {
  // Runs once per mount, so each Content keeps its identity. A component made anew at each render
  // would be remounted and lose what was typed in it. A later change of the overlays prop
  // therefore has no effect.
  const [hosted] = useState(() =>
    (Object.keys(overlays) as APP_MODAL[]).flatMap((id) => {
      const load = overlays[id];
      return load ? { id, Content: loadDialog(load) } : [];
    }),
  );
  return hosted.map((overlay) => <OverlayHost key={overlay.id} {...overlay} />);
}

interface OverlayHostProps {
  id: APP_MODAL;
  Content: ComponentType<ShellOverlayProps>;
}

function OverlayHost({ id, Content }: OverlayHostProps) {
  const isOpen = useAppStore((state) => state.openedModal[id]);
  const setOpenedModal = useAppStore((state) => state.setOpenedModal);
  if (!isOpen) return null;
  return (
    <GuardedOverlay id={id}>
      <Content isOpen setOpen={(next) => setOpenedModal(id, next)} />
    </GuardedOverlay>
  );
}
