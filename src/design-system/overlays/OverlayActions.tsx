/*
 * Draws the cancel and done buttons shared by dialogs and drawers, leaving out whichever action is
 * not given. It returns a fragment, so the parent decides how the two are laid out.
 */
import { Button } from "../buttons/Button.tsx";
import type { ButtonSize } from "../buttons/ButtonProps.ts";
import { SolidButton } from "../buttons/SolidButton.tsx";
import type { DialogProps } from "./OverlayProps.ts";

export type OverlayActionsProps = Pick<DialogProps, "cancelAction" | "doneAction"> & {
  close: () => void;
  $size?: ButtonSize;
};

/** The one button that closes the overlay after its work, and the one that leaves that to its work. */
export function OverlayActions({ cancelAction, doneAction, close, $size }: OverlayActionsProps) {
  // The action runs first and is not awaited. One without `onPress` still closes the overlay.
  function cancel() {
    cancelAction?.onPress?.();
    close();
  }
  // `doneAction.onPress` is passed on without `close`, so the owner can keep the overlay open, for
  // instance while saving.
  return (
    <>
      {cancelAction && (
        <Button
          $size={$size}
          isDisabled={cancelAction.isDisabled}
          $isLoading={cancelAction.isLoading}
          onPress={cancel}
        >
          {cancelAction.label}
        </Button>
      )}
      {doneAction && (
        <SolidButton
          $size={$size}
          $color="brand"
          isDisabled={doneAction.isDisabled}
          $isLoading={doneAction.isLoading}
          onPress={doneAction.onPress}
        >
          {doneAction.label}
        </SolidButton>
      )}
    </>
  );
}
