/*
 * Lays a labelled fieldset over a widget, with a drag handle, the name, optional settings and a
 * resize handle. Both handles get their behaviour from one useDraggable call. The fieldset lends
 * its bare surface to the drag handle by passing mouse presses on to the same pointer handler.
 */
import { useTranslation } from "react-i18next";
import { Text } from "../../typography/Text.tsx";
import type { ItemHandlesProps } from "../boardContexts.ts";
import { useDraggable } from "../drag/useDraggable.ts";
import styles from "./editing.module.css";
import { InternalDragHandle } from "./InternalDragHandle.tsx";

/** The veil over a widget in edit mode. A mouse may take hold of it anywhere; a finger scrolls the page with it. */
export function ItemHandles({ label, settings }: ItemHandlesProps) {
  const { t } = useTranslation();
  const { dragHandle, resizeHandle } = useDraggable();
  return (
    <fieldset
      aria-label={label}
      className={styles.veil}
      onPointerDown={(event) => {
        // Presses on the handles or settings bubble up to here with another target. Without the
        // comparison, the drag handle would start twice, and the resize handle would start a drag
        // too.
        if (event.pointerType === "mouse" && event.target === event.currentTarget)
          dragHandle.onPointerDown(event);
      }}
    >
      <InternalDragHandle
        {...dragHandle}
        aria-label={t("BoardItemDragHandleAriaLabel")}
        description={t("BoardItemDragHandleAriaDescription")}
        title={t("BoardItemDragHandleTooltip")}
      />
      <Text aria-hidden $preset="h5" $clampTextRow={2} className={styles.name}>
        {label}
      </Text>
      {settings && <div className={styles.settings}>{settings}</div>}
      <InternalDragHandle
        {...resizeHandle}
        variant="resize-area"
        aria-label={t("BoardItemResizeHandleAriaLabel")}
        description={t("BoardItemResizeHandleAriaDescription")}
        title={t("BoardItemResizeHandleTooltip")}
      />
    </fieldset>
  );
}
