import { Overlay, type OverlayProps } from "../../design-system/overlays/Overlay.tsx";
import { tokenVar } from "../../design-system/tokens/tokenVar.ts";
import { useCheckoutActions } from "./store/useCheckoutStore.ts";

export type CheckoutDialogProps = Omit<OverlayProps, "isOpen" | "setOpen"> & {
  isWide?: boolean;
  /** For a dialog that has more to do than to close. */
  onClose?: () => void;
};

/** A dialog of the modal host: open for as long as it is drawn. */
export function CheckoutDialog({ isWide, onClose, containerStyle, ...dialog }: CheckoutDialogProps) {
  const { onActiveModalUpdated } = useCheckoutActions();
  return (
    <Overlay
      isOpen
      setOpen={onClose ?? (() => onActiveModalUpdated(null))}
      containerStyle={{ ...(isWide && { maxWidth: "min(90dvw, 820px)" }), ...containerStyle }}
      bodyStyle={{ padding: `0 ${tokenVar("space.200")} ${tokenVar("space.200")}` }}
      {...dialog}
    />
  );
}
