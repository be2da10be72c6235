import clsx from "clsx";
import { type ComponentProps, createContext, type RefObject, useEffect, useRef } from "react";
import { useDialog } from "react-aria/useDialog";
import styles from "./overlay.module.css";

export type AriaDialogProps = Omit<ComponentProps<"div">, "role" | "ref"> & {
  role?: "dialog" | "alertdialog";
  ref?: RefObject<HTMLDivElement | null>;
};

/** The id for whatever titles the dialog. */
export const DialogTitleIdContext = createContext<string | undefined>(undefined);

/** Takes the focus when it appears, and tells screen readers that it is a dialog and what it is called. */
export function AriaDialog({ ref, className, children, ...attributes }: AriaDialogProps) {
  const ownRef = useRef<HTMLDivElement>(null);
  const dialogRef = ref ?? ownRef;
  const { dialogProps, titleProps } = useDialog(attributes, dialogRef);
  useEffect(() => catchFocus(dialogRef.current), [dialogRef]);
  return (
    <div {...attributes} {...dialogProps} ref={dialogRef} className={clsx(styles.dialog, className)}>
      <DialogTitleIdContext value={titleProps.id}>{children}</DialogTitleIdContext>
    </div>
  );
}

/**
 * Takes the focus of a control that disappears, such as the last button that was pressed. React Aria would hand it to
 * the first button, which mostly closes the dialog. React's own events are silent while it removes elements.
 */
function catchFocus(dialog: HTMLElement | null) {
  const onFocusOut = ({ target }: FocusEvent) =>
    queueMicrotask(() => {
      const isGone = target instanceof Node && !target.isConnected;
      if (isGone && document.activeElement === document.body) dialog?.focus({ preventScroll: true });
    });
  dialog?.addEventListener("focusout", onFocusOut);
  return () => dialog?.removeEventListener("focusout", onFocusOut);
}
