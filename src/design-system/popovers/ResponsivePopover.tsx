import { type ReactNode, useState } from "react";
import { useTranslation } from "react-i18next";
import { type OverlayTriggerProps, useOverlayTriggerState } from "react-stately/useOverlayTriggerState";
import { SolidButton } from "../buttons/SolidButton.tsx";
import { Drawer, type DrawerProps } from "../overlays/Drawer.tsx";
import { FooterButtonsGroup } from "../overlays/FooterButtonsGroup.tsx";
import { Popover } from "./Popover.tsx";
import { PopoverCard } from "./PopoverCard.tsx";
import type { PopoverPosition } from "./PopoverPanel.tsx";
import { type TriggerElement, usePopoverTrigger } from "./usePopoverTrigger.ts";
import { useTriggerId } from "./useTriggerId.ts";

export type ResponsivePopoverProps = OverlayTriggerProps &
  Omit<PopoverPosition, "triggerRef"> &
  Partial<Omit<DrawerProps, "isOpen" | "footer">> & {
    /** Any button of the kit. A press opens and closes the panel; its own `onPress` is not called. */
    trigger: TriggerElement;
    onPressCallback?: (() => void) | undefined;
    /** Opens a drawer instead of a popover. */
    isMobile?: boolean | undefined;
    /** Of the popover, in px. */
    width?: number | undefined;
    /** What the panel shows. */
    children: ReactNode;
  };

/** Beside its trigger on wide screens, and in a drawer on phones. */
export function ResponsivePopover(props: ResponsivePopoverProps) {
  const { trigger, onPressCallback, setOpen, isOpen, defaultOpen, onOpenChange, ...panel } = props;
  const state = useOverlayTriggerState({
    isOpen,
    defaultOpen,
    onOpenChange(nowOpen) {
      onOpenChange?.(nowOpen);
      setOpen?.(nowOpen);
    },
  });
  const { triggerCopy, triggerRef, panelId } = usePopoverTrigger(trigger, state, () => {
    state.toggle();
    onPressCallback?.();
  });
  return (
    <>
      {triggerCopy}
      {state.isOpen && <OpenPanel {...panel} id={panelId} triggerRef={triggerRef} close={state.close} />}
    </>
  );
}

type OpenPanelProps = Pick<PopoverPosition, "triggerRef"> &
  Omit<ResponsivePopoverProps, "trigger"> & { id: string | undefined; close: () => void };

function OpenPanel({ close, children, width = 300, drawerHeight = 0.9, ...props }: OpenPanelProps) {
  const { t } = useTranslation();
  // The panel stays what it is when the phone is turned.
  const [isDrawer] = useState(props.isMobile);
  const triggerId = useTriggerId(props.triggerRef);
  if (isDrawer) {
    return (
      <Drawer
        aria-labelledby={props["aria-label"] ? undefined : triggerId}
        {...props}
        isOpen
        setOpen={close}
        reportsAtOnce
        drawerHeight={drawerHeight}
        footer={
          <FooterButtonsGroup>
            <SolidButton $color="brand" $expand onPress={close}>
              {t("Done")}
            </SolidButton>
          </FooterButtonsGroup>
        }
      >
        {children}
      </Drawer>
    );
  }
  return (
    <Popover {...props} isOpen setOpen={close}>
      <PopoverCard style={{ width }}>{children}</PopoverCard>
    </Popover>
  );
}
