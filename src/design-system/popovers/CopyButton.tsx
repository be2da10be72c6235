/*
 * Copies a text on a press and tells the result in a small popover beside the button.
 * `useTriggerElement` chooses the button, which is then cloned with the handlers and with the ref
 * that also places the popover. The one `outcome` state holds both whether the notice is open and
 * what it says, and losing focus, Escape or a press elsewhere clears it.
 */
import { cloneElement, type ReactNode, useRef, useState } from "react";
import { useInteractOutside } from "react-aria/useInteractOutside";
import type { Placement } from "react-aria/useOverlayPosition";
import { useTranslation } from "react-i18next";
import { IconButton } from "../buttons/IconButton.tsx";
import type { IconName } from "../icons/ICON_REGISTRY.ts";
import { Icon } from "../icons/Icon.tsx";
import { Text } from "../typography/Text.tsx";
import { Popover } from "./Popover.tsx";
import { PopoverCard } from "./PopoverCard.tsx";
import styles from "./popover.module.css";
import type { TriggerElement } from "./usePopoverTrigger.ts";

export type CopyButtonProps = {
  copyValue: string;
  label?: ReactNode;
  /** Any button of the kit, instead of an icon button. */
  trigger?: TriggerElement | undefined;
  iconName?: IconName | undefined;
  iconPlacement?: "left" | "right";
  placement?: Placement;
  /** Shows a second icon after the label, which tells that a press copies. `trigger` is not used then. */
  renderAdditionalCopyIcon?: boolean;
};

/** Copies a text, and says beside the button whether that worked. */
export function CopyButton(props: CopyButtonProps) {
  const { copyValue, placement = "top" } = props;
  const { t } = useTranslation();
  const [outcome, setOutcome] = useState<"copied" | "refused">();
  const element = useTriggerElement(props);
  const ownRef = useRef<HTMLButtonElement>(null);
  // A ref that the trigger brings along is used itself, so its owner's ref keeps working.
  const triggerRef = element.props.buttonRef ?? ownRef;
  const close = () => setOutcome(undefined);
  useInteractOutside({ ref: triggerRef, onInteractOutside: close, isDisabled: outcome === undefined });

  async function copy() {
    close();
    const isCopied = await writeToClipboard(copyValue);
    // `outcome` is still the value from the render that was pressed, not what `close()` has just
    // set. A press while a notice is open therefore copies again but leaves the notice closed,
    // unless the copy is refused.
    if (!isCopied) setOutcome("refused");
    else if (outcome === undefined) setOutcome("copied");
  }

  return (
    <>
      {cloneElement(element, {
        isActive: outcome !== undefined,
        ...element.props,
        buttonRef: triggerRef,
        // The handlers stand after `element.props` and replace the trigger's own, while an
        // `isActive` of the trigger wins over the one above.
        onPress: () => void copy(),
        onBlur: close,
        // React Aria stops key events at the button unless told otherwise. Escape is kept here
        // only while a notice is open, so that at other times it still reaches a surrounding
        // overlay.
        onKeyDown: (event) => {
          if (event.key === "Escape" && outcome) close();
          else event.continuePropagation();
        },
      })}
      <Popover isNonModal isOpen={outcome !== undefined} triggerRef={triggerRef} placement={placement}>
        <PopoverCard className={styles.notice} role={outcome === "refused" ? "alert" : "status"}>
          {outcome === "refused" ? (
            <Icon iconName="error" size="small" color="danger" />
          ) : (
            <Icon iconName="successful" size="small" color="success" />
          )}
          <Text $preset="subtitle">{outcome === "refused" ? t("CopyRefused") : `${t("Copied")} !`}</Text>
        </PopoverCard>
      </Popover>
    </>
  );
}

function useTriggerElement(props: CopyButtonProps): TriggerElement {
  const { trigger, label, iconName, iconPlacement = "left", renderAdditionalCopyIcon } = props;
  const { t } = useTranslation();
  if (renderAdditionalCopyIcon) {
    // `iconName` has no fallback here, because the second icon already is the copy icon.
    return (
      <IconButton $size="small" iconName={iconName}>
        <Text>{label}</Text>
        <Icon iconName="copy" size="xsmall" color="default" />
      </IconButton>
    );
  }
  return (
    trigger ?? (
      <IconButton
        $size="small"
        iconName={iconName ?? "copy"}
        iconPlacement={iconPlacement}
        aria-label={label ? undefined : t("Copy")}
      >
        {label}
      </IconButton>
    )
  );
}

/** Whether the text is in the clipboard now. A browser may refuse, or have none for a page like this. */
async function writeToClipboard(text: string): Promise<boolean> {
  try {
    // Without a secure context `navigator.clipboard` is undefined, and reading `writeText` from it
    // throws. Inside the `try` that counts as a refusal too.
    await navigator.clipboard.writeText(text);
    return true;
  } catch {
    return false;
  }
}
