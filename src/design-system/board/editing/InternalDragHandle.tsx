/*
 * Renders a focusable handle, drawn as six dots or as a resize icon. The handle points through
 * aria-describedby at a hidden span that holds the description. Other attributes, such as pointer
 * and key handlers, pass straight on to the div.
 */
import clsx from "clsx";
import { type ComponentProps, useId } from "react";
import { Icon } from "../../icons/Icon.tsx";
import styles from "./editing.module.css";

export interface InternalDragHandleProps extends ComponentProps<"div"> {
  variant?: "drag-indicator" | "resize-area";
  /** How the keyboard works it. */
  description: string;
}

/** An application to screen readers, which then leave the arrow keys to it. */
export function InternalDragHandle(props: InternalDragHandleProps) {
  const { variant = "drag-indicator", description, className, ...attributes } = props;
  // One id per instance, so that the two handles of a widget don't point at the same description.
  const descriptionId = useId();
  const isResize = variant === "resize-area";
  // The caller's attributes come last and so replace these defaults. className is kept out of
  // them, because it is joined to the handle's own classes.
  const handle = { role: "application", tabIndex: 0, "aria-describedby": descriptionId, ...attributes };
  return (
    <div {...handle} className={clsx(styles.handle, isResize && styles.resizeHandle, className)}>
      {isResize ? (
        <Icon iconName="resize" size="small" />
      ) : (
        <svg aria-hidden width={16} height={16} viewBox="0 0 16 16" fill="currentColor">
          {[5, 11].flatMap((x) => [3, 8, 13].map((y) => <circle key={`${x}-${y}`} cx={x} cy={y} r={1.2} />))}
        </svg>
      )}
      <span id={descriptionId} hidden>
        {description}
      </span>
    </div>
  );
}
