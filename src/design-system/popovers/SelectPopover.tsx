import type { ReactNode } from "react";
import { OVERLAY_Z_INDEX } from "../tokens/OVERLAY_Z_INDEX.ts";
import { type PopoverLabel, PopoverPanel, type PopoverPosition } from "./PopoverPanel.tsx";
import styles from "./popover.module.css";

export type SelectPopoverProps = PopoverPosition &
  PopoverLabel & {
    state: { close: () => void };
    /** In px. */
    width?: number | undefined;
    children: ReactNode;
  };

/** The option list of a select. It is open for as long as it is drawn. */
export function SelectPopover({ state, width, ...panel }: SelectPopoverProps) {
  return (
    <PopoverPanel
      {...panel}
      layer={OVERLAY_Z_INDEX.selectOptionPopover}
      onClose={state.close}
      className={styles.options}
      style={{ width }}
    />
  );
}
