/*
 * Shows a widget's icon, title and description as one control, either a button to press or a
 * handle to drag. Both forms share the same attributes and content, and the presence of `onPress`
 * alone decides between them, along with the wording, icon size and number of description lines.
 */
import clsx from "clsx";
import { useId } from "react";
import { useTranslation } from "react-i18next";
import { Icon } from "../../icons/Icon.tsx";
import { Text } from "../../typography/Text.tsx";
import { useBoardItemContext } from "../boardContexts.ts";
import type { BoardWidgetData } from "../boardWidgets.ts";
import { useDraggable } from "../drag/useDraggable.ts";
import styles from "./palette.module.css";

export interface PaletteItemProps {
  data: BoardWidgetData;
  /** It stands for the widget on the board. */
  showPreview: boolean;
  /** With it the item is pressed, without it dragged. */
  onPress?: (() => void) | undefined;
}

export function PaletteItem({ data: { icon, title, description }, showPreview, onPress }: PaletteItemProps) {
  const { t } = useTranslation();
  const id = useId();
  const { isActive } = useBoardItemContext();
  const { dragHandle } = useDraggable();
  // A div is neither focusable nor a button by itself; the drag handle comes last and may override
  // both values.
  const button = { role: "button", tabIndex: 0, ...dragHandle };
  // The label replaces the visible text as the accessible name, so the description is repeated in
  // the hidden span. `aria-describedby` can read it there although it is not displayed.
  const attributes = {
    "aria-label": `${onPress ? t("AddWidget") : t("DragWidget")}: ${t(title ?? "Widget")}`,
    "aria-describedby": id,
    className: clsx(
      styles.item,
      !onPress && styles.draggable,
      isActive && styles.active,
      showPreview && styles.preview,
    ),
    children: (
      <>
        {icon && (
          <span className={styles.icon}>
            <Icon iconName={icon} size={onPress ? "small" : "medium"} />
          </span>
        )}
        <div className={styles.words}>
          <Text $preset="h5">{t(title ?? "Widget")}</Text>
          {description && (
            <Text $preset="pSmall" $colorTheme="subtle" $clampTextRow={onPress ? 1 : 2}>
              {t(description)}
            </Text>
          )}
        </div>
        <span id={id} hidden>
          {description && t(description)} {!onPress && t("DragWidgetToBoard")}
        </span>
      </>
    ),
  };
  // The shared attributes are spread last, so their label and class win over any in the drag
  // handle.
  return onPress ? (
    <button type="button" onClick={onPress} {...attributes} />
  ) : (
    <div {...button} {...attributes} />
  );
}
