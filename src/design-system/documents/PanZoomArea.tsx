import { type ReactNode, useLayoutEffect, useRef } from "react";
import { useTranslation } from "react-i18next";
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
  /** Stand below the area, or over it where they are placed so; both they and the content may use `useZoom`. */
  controls?: ReactNode;
  children: ReactNode;
};

/** Shows its content at a scale. What does not fit is reached by scrolling or pulling, from the middle at first. */
export function PanZoomArea({ margin = 0, startsAtTop, controls, children, ...settings }: PanZoomAreaProps) {
  const { t } = useTranslation();
  const areaRef = useRef<HTMLDivElement>(null);
  const { containerRef: contentRef, containerSize: content } = useContainerSize();
  const { zoom, zoomTo } = useZoomScale(areaRef, contentRef, settings);
  const { scale } = zoom;
  useZoomGestures({ areaRef, scale, zoomTo });
  const panProps = useMousePan();

  const isMeasured = content.width > 0;
  useLayoutEffect(() => {
    const area = areaRef.current;
    if (!area || !isMeasured) return;
    const top = startsAtTop ? 0 : (area.scrollHeight - area.clientHeight) / 2;
    area.scrollTo((area.scrollWidth - area.clientWidth) / 2, top);
  }, [isMeasured, startsAtTop]);

  const region = { role: "group", "aria-label": t("Document"), tabIndex: 0 };
  return (
    <ZoomContext value={zoom}>
      <div className={styles.frame}>
        <div ref={areaRef} className={styles.area} {...region} {...panProps}>
          <div className={styles.room} style={{ padding: margin }}>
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
