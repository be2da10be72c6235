import clsx from "clsx";
import { type ReactNode, useLayoutEffect, useRef } from "react";
import { useTranslation } from "react-i18next";
import { useStableCallback } from "../behaviour/useStableCallback.ts";
import { useContainerSize } from "../buttons/useContainerSize.ts";
import styles from "./PanZoomArea.module.css";
import { useMousePan } from "./useMousePan.ts";
import { useZoomGestures } from "./useZoomGestures.ts";
import { useZoomScale, type ZoomSettings } from "./useZoomScale.ts";
import { ZoomContext } from "./ZoomContext.ts";

export type PanZoomAreaProps = ZoomSettings & {
  /** In px around the content. */
  margin?: number | undefined;
  /** For content that is read from its first line on. */
  startsAtTop?: boolean | undefined;
  /** The content starts at the top, can be pulled away to any side, and shows what is behind the area around it. */
  isFree?: boolean | undefined;
  /** The mouse wheel zooms without Ctrl as well. */
  zoomsByWheel?: boolean | undefined;
  /** Stand below the area, or over it where they are placed so; both they and the content may use `useZoom`. */
  controls?: ReactNode;
  children: ReactNode;
};

/** Shows its content at a scale. What does not fit is reached by scrolling or pulling, from the middle at first. */
export function PanZoomArea(props: PanZoomAreaProps) {
  const { margin = 0, startsAtTop, isFree, controls, children } = props;
  const { t } = useTranslation();
  const areaRef = useRef<HTMLDivElement>(null);
  const { containerRef: contentRef, containerSize: content } = useContainerSize();
  const goToStart = useStableCallback(() => {
    const area = areaRef.current;
    if (!area) return;
    const middle = (area.scrollHeight - area.clientHeight) / 2;
    const left = (area.scrollWidth - area.clientWidth) / 2;
    // As much room is above free content as the area is high.
    area.scrollTo(left, isFree ? area.clientHeight : startsAtTop ? 0 : middle);
  });
  const { zoom, zoomTo } = useZoomScale({ areaRef, contentRef, goToStart, ...props });
  const { scale } = zoom;
  useZoomGestures({ areaRef, scale, zoomTo, zoomsByWheel: props.zoomsByWheel });
  const panProps = useMousePan();

  // Free content has as much room around it as the area has inside, and that changes with the area.
  const start = content.width > 0 && (!isFree || `${content.width} x ${content.height}`);
  useLayoutEffect(() => {
    if (start) goToStart();
  }, [start, goToStart]);

  const region = { role: "group", "aria-label": t("Document"), tabIndex: 0 };
  return (
    <ZoomContext value={zoom}>
      <div className={styles.frame}>
        <div ref={areaRef} className={clsx(styles.area, isFree && styles.free)} {...region} {...panProps}>
          <div className={styles.room} style={isFree ? undefined : { padding: margin }}>
            <div style={{ width: content.width * scale, height: content.height * scale }}>
              <div ref={contentRef} className={styles.content} style={{ scale }}>
                {children}
              </div>
            </div>
          </div>
        </div>
        {controls}
      </div>
    </ZoomContext>
  );
}
