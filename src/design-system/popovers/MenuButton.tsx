import { cloneElement, useEffect, useRef } from "react";
import { useMenuTrigger } from "react-aria/useMenu";
import type { Placement } from "react-aria/useOverlayPosition";
import { useMenuTriggerState } from "react-stately/useMenuTriggerState";
import { Button } from "../buttons/Button.tsx";
import type { ButtonProps } from "../buttons/ButtonProps.ts";
import { Loader } from "../loader/Loader.tsx";
import { LateMenuList } from "./LateMenuList.tsx";
import type { MenuItem } from "./MenuItem.ts";
import { MenuPopover } from "./MenuPopover.tsx";
import type { TriggerElement } from "./usePopoverTrigger.ts";

export type MenuButtonProps = Omit<ButtonProps, "onPress"> & {
  items: MenuItem[];
  /** Any button of the kit; without it the button inputs and the children make one. */
  trigger?: TriggerElement | undefined;
  placement?: Placement | undefined;
  /** In px. The menu is as wide as its trigger and its texts at least. */
  minWidth?: number | undefined;
};

/** A button that opens a menu of actions. */
export function MenuButton(props: MenuButtonProps) {
  const { items, trigger, placement = "top", minWidth = 0, ...button } = props;
  const element = trigger ?? drawButton(button);
  const ownRef = useRef<HTMLButtonElement>(null);
  const triggerRef = element.props.buttonRef ?? ownRef;
  const state = useMenuTriggerState({});
  const { menuTriggerProps, menuProps } = useMenuTrigger<object>({}, state, triggerRef);
  useEffect(LateMenuList.prepare, []);
  return (
    <>
      {cloneElement(element, {
        ...menuTriggerProps,
        ...("buttonName" in button && { buttonName: button.buttonName }),
        isActive: state.isOpen,
        ...element.props,
        buttonRef: triggerRef,
        onPressStart: menuTriggerProps.onPressStart,
        onPress: menuTriggerProps.onPress,
      })}
      <MenuPopover
        state={state}
        triggerRef={triggerRef}
        placement={placement}
        // Beside the window's edge it would otherwise be placed, grow and be placed again.
        style={{ width: "max-content", minWidth: `max(${minWidth}px, var(--trigger-width))` }}
      >
        <LateMenuList
          {...menuProps}
          aria-labelledby={element.props.id ?? menuProps["aria-labelledby"]}
          items={items}
          $size={button.$size ?? "medium"}
        />
      </MenuPopover>
    </>
  );
}

/** A busy one can still be opened. */
function drawButton({ $isLoading, children, ...button }: ButtonProps): TriggerElement {
  return (
    <Button
      iconPlacement="right"
      aria-label={$isLoading && typeof children === "string" ? children : undefined}
      {...button}
    >
      {$isLoading ? <Loader size="small" /> : children}
    </Button>
  );
}
