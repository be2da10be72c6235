/*
 * Scales a document down to the width of its column and leaves the rest of its height to
 * scrolling. The column and the document are measured separately, and the scale follows from both.
 * CSS `scale` does not change the room an element takes, so the column is given the scaled height
 * itself.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { Button } from "../buttons/Button.tsx";
import { useContainerSize } from "../buttons/useContainerSize.ts";
import styles from "./FitToWidthDocumentViewer.module.css";

export type FitToWidthDocumentViewerProps = {
  /** The document, at its own width. */
  children: ReactNode;
  otherControls?: ReactNode;
  onExpand: () => void;
};

/** A document as wide as there is room, never wider than it is. */
export function FitToWidthDocumentViewer(props: FitToWidthDocumentViewerProps) {
  const { children, otherControls, onExpand } = props;
  const { t } = useTranslation();
  const { containerRef: columnRef, containerSize: column } = useContainerSize();
  const { containerRef: documentRef, containerSize: document } = useContainerSize();
  // A width of 0 means not measured yet, and 1 avoids the division. A column of 200 and a document
  // of 400 give 0.5; a column of 800 would give 2 and is held at 1.
  const scale = document.width > 0 ? Math.min(column.width / document.width, 1) : 1;
  // The tab index lets the keyboard reach the area and scroll it.
  const region = { role: "group", "aria-label": t("Document"), tabIndex: 0 };
  return (
    <div className={styles.box}>
      <div className={styles.scroller} {...region}>
        <div ref={columnRef} className={styles.column} style={{ height: document.height * scale }}>
          <div ref={documentRef} className={styles.document} style={{ scale }}>
            {children}
          </div>
        </div>
      </div>
      <div className={styles.controls}>
        {otherControls}
        <Button iconName="expand" $size="small" buttonName={t("Expand")} onPress={onExpand} />
      </div>
    </div>
  );
}
