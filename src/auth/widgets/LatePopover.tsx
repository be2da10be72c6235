/*
 * Shows a button at once and fetches the popover's code separately. The caller's `trigger` builds
 * the button, and cloning adds the ref, the ARIA state and the press handler. They all share
 * `isOpen`: the button toggles it, the popover gets its setter, and the content gets a function
 * that closes.
 */
import { cloneElement, type ReactElement, useEffect, useRef, useState } from "react";
import { loadOnDemand } from "../../design-system/behaviour/loadOnDemand.tsx";
import type { ButtonProps } from "../../design-system/buttons/ButtonProps.ts";
import { DialogNotLoaded } from "../../design-system/overlays/DialogNotLoaded.tsx";
import type { PopoverProps } from "../../design-system/popovers/Popover.tsx";
import { PopoverCard } from "../../design-system/popovers/PopoverCard.tsx";
import styles from "./authMenu.module.css";

type OpenPopoverProps = PopoverProps & { setOpen: (isOpen: boolean) => void };

/**
 * The import of `Popover.tsx` at the top is for types only and leaves no code behind, so the
 * module is fetched by this dynamic import.
 */
const Popover = loadOnDemand<OpenPopoverProps>(
  async () => (await import("../../design-system/popovers/Popover.tsx")).Popover,
  {
    Failure: DialogNotLoaded,
  },
);

export interface LatePopoverProps extends Pick<PopoverProps, "placement"> {
  /** Any button of the kit. */
  trigger: (isOpen: boolean) => ReactElement<ButtonProps>;
  /**
   * Gets a function that closes the popover, for content that is done with its work.
   */
  children: (close: () => void) => PopoverProps["children"];
}

/** A popover whose code arrives once the page can be used: it is as large as the rest of the sign-in page. */
export function LatePopover({ trigger, placement, children }: LatePopoverProps) {
  // Goes to both the button and the popover, which ties the one to the other.
  const triggerRef = useRef<HTMLButtonElement>(null);
  const [isOpen, setOpen] = useState(false);
  useEffect(() => Popover.prepare(), []);
  return (
    <>
      {cloneElement(trigger(isOpen), {
        buttonRef: triggerRef,
        "aria-haspopup": "dialog",
        "aria-expanded": isOpen,
        // Cloning replaces an `onPress` that the trigger's button brings along; the two are not
        // combined.
        onPress: () => setOpen(!isOpen),
      })}
      {isOpen && (
        <Popover isOpen setOpen={setOpen} triggerRef={triggerRef} placement={placement}>
          <PopoverCard className={styles.card}>{children(() => setOpen(false))}</PopoverCard>
        </Popover>
      )}
    </>
  );
}
