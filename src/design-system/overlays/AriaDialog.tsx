import clsx from "clsx";
import { type ComponentProps, createContext, type RefObject, useRef } from "react";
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
  return (
    <div {...attributes} {...dialogProps} ref={dialogRef} className={clsx(styles.dialog, className)}>
      <DialogTitleIdContext value={titleProps.id}>{children}</DialogTitleIdContext>
    </div>
  );
}
