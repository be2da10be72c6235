import { type ComponentType, useState } from "react";
import { useAppStore } from "../../../core/session/AppContext.ts";
import type { APP_MODAL } from "../../../core/session/store/APP_MODAL.ts";
import { loadOnDemand } from "../../../design-system/behaviour/loadOnDemand.tsx";
import { Loader } from "../../../design-system/loader/Loader.tsx";
import { OverlayBackdrop } from "../../../design-system/overlays/OverlayBackdrop.tsx";
import styles from "./GlobalOverlays.module.css";
import { GuardedOverlay } from "./GuardedOverlay.tsx";
import { SHELL_OVERLAYS } from "./SHELL_OVERLAYS.ts";
import type { ShellOverlayProps, ShellOverlays } from "./ShellOverlays.ts";

const LOOKS = {
  fallback: (
    <OverlayBackdrop $transparency={0.2}>
      <div className={styles.loader}>
        <Loader size="medium" />
      </div>
    </OverlayBackdrop>
  ),
};

export interface GlobalOverlaysProps {
  /** All that the areas bring, without it. */
  overlays?: ShellOverlays;
}

/** The drawers and dialogs that any page can open, each by its flag in the app store. */
export function GlobalOverlays({ overlays = SHELL_OVERLAYS }: GlobalOverlaysProps) {
  const [hosted] = useState(() =>
    (Object.keys(overlays) as APP_MODAL[]).flatMap((id) => {
      const load = overlays[id];
      return load ? { id, Content: loadOnDemand(load, LOOKS) } : [];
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
