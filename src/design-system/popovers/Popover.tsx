import type { CSSProperties, ReactNode } from "react";
import { OVERLAY_Z_INDEX } from "../tokens/OVERLAY_Z_INDEX.ts";
import { type PopoverLabel, PopoverPanel, type PopoverPosition } from "./PopoverPanel.tsx";

/** Whether a popover is open, either way: owned by the caller, or by a trigger. */
type PopoverOpenState = {
  isOpen?: boolean | undefined;
  setOpen?: ((isOpen: boolean) => void) | undefined;
  /** Used instead of the other two. */
  state?: { isOpen: boolean; close: () => void } | undefined;
};

export type PopoverProps = PopoverOpenState &
  PopoverPosition &
  PopoverLabel & {
    className?: string | undefined;
    style?: CSSProperties | undefined;
    children: ReactNode;
  };

/** A floating panel without looks of its own: mostly a `PopoverCard` lies in it. */
export function Popover({ isOpen = false, setOpen, state, ...panel }: PopoverProps) {
  if (!(state?.isOpen ?? isOpen)) return null;
  return (
    <PopoverPanel
      {...panel}
      layer={Number(panel.style?.zIndex ?? OVERLAY_Z_INDEX.appPopover)}
      onClose={() => (state ? state.close() : setOpen?.(false))}
    />
  );
}
