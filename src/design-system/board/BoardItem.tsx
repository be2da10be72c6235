/*
 * Draws a widget's card and, in edit mode, its handles. The handles are siblings of the card,
 * because anything inside it would be inert with it. The card is the same element in both modes,
 * so its children keep their state when editing begins or ends.
 */
import clsx from "clsx";
import { type ReactNode, useContext } from "react";
import styles from "./board.module.css";
import { EditModeContext, type ItemHandlesProps, useBoardItemContext } from "./boardContexts.ts";

/**
 * `label` and `settings` go to the handles; props not named here land on the card's element.
 */
export interface BoardItemProps extends ItemHandlesProps {
  header?: ReactNode;
  footer?: ReactNode;
  borderless?: boolean | undefined;
  children?: ReactNode;
}

/** The card of a widget. In edit mode its own controls are out of reach, under the handles. */
export function BoardItem({
  header,
  footer,
  borderless,
  children,
  label,
  settings,
  ...data
}: BoardItemProps) {
  // May be undefined in edit mode, too: the card is then inert already but has no handles yet.
  const { tools } = useBoardItemContext();
  const isEditMode = useContext(EditModeContext);
  return (
    <>
      <div
        {...data}
        inert={isEditMode}
        className={clsx(styles.card, !borderless && styles.framed, isEditMode && styles.edited)}
      >
        {header && <div className={styles.header}>{header}</div>}
        <div className={styles.content}>{children}</div>
        {footer && <div className={styles.footer}>{footer}</div>}
      </div>
      {isEditMode && tools && <tools.Handles label={label} settings={settings} />}
    </>
  );
}
