import type { ComponentType } from "react";
import { loadOnDemand } from "../behaviour/loadOnDemand.tsx";
import { Loader } from "../loader/Loader.tsx";
import { OVERLAY_Z_INDEX } from "../tokens/OVERLAY_Z_INDEX.ts";
import { DialogNotLoaded } from "./DialogNotLoaded.tsx";
import styles from "./loadDialog.module.css";

const LOOKS = {
  fallback: (
    <div className={styles.waiting} style={{ zIndex: OVERLAY_Z_INDEX.appModal }}>
      <Loader size="medium" />
    </div>
  ),
  Failure: DialogNotLoaded,
};

type ClosableProps = { setOpen: (isOpen: boolean) => void } | { onClose: () => void };

/** A dialog whose code is fetched when it is first opened. The page behind it stays, whether that arrives or not. */
export const loadDialog = <Props extends ClosableProps>(fetchCode: () => Promise<ComponentType<Props>>) =>
  loadOnDemand(fetchCode, LOOKS);
