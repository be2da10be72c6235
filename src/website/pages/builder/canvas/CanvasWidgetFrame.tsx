/*
 * Draws a section as a caption over a grey sketch and reports presses to the builder's store by
 * the widget's id. The store answers with a panelId, which marks the matching section.
 */
import clsx from "clsx";
import { useTranslation } from "react-i18next";
import { PressArea } from "../../../../design-system/behaviour/PressArea.tsx";
import { IconButton } from "../../../../design-system/buttons/IconButton.tsx";
import { Text } from "../../../../design-system/typography/Text.tsx";
import type { MiniprogramWidget } from "../pageConfig.ts";
import {
  useMiniprogramCustomisationContext,
  useMiniprogramStore,
} from "../state/MiniprogramCustomisationContext.ts";
import styles from "./canvas.module.css";
import { WIDGET_SKETCHES } from "./WIDGET_SKETCHES.ts";
import { WidgetSketch } from "./WidgetSketch.tsx";

export interface CanvasWidgetFrameProps {
  widget: MiniprogramWidget;
}

/** One section of the page. Pressing it opens its settings. */
export function CanvasWidgetFrame({ widget }: CanvasWidgetFrameProps) {
  const { t } = useTranslation();
  // Taken from the store without subscribing, as these are actions and not values to be drawn.
  const { onWidgetClicked, onWidgetEditClicked } = useMiniprogramCustomisationContext().store.getState();
  // The selector yields a yes or no, so going from one section to another redraws those two frames
  // and not the whole page.
  const isActive = useMiniprogramStore((state) => state.panelId === widget.id);
  const title = t(widget.title);
  return (
    <PressArea
      aria-label={title}
      aria-current={isActive}
      className={clsx(styles.widget, isActive && styles.active)}
      onPress={() => onWidgetClicked(widget.id)}
    >
      <div className={styles.caption}>
        <Text $preset="pSmall">{title}</Text>
        {widget.configurable && (
          <IconButton
            iconName="edit"
            $size="small"
            aria-label={`${t("Edit")}: ${title}`}
            onPress={() => onWidgetEditClicked(widget.id)}
          />
        )}
      </div>
      <WidgetSketch parts={WIDGET_SKETCHES[widget.id] ?? []} />
    </PressArea>
  );
}
