import clsx from "clsx";
import type { ComponentProps, ReactNode } from "react";
import { APP_LAYOUT_ID } from "../overlays/appLayout.ts";
import styles from "./FrameRow.module.css";
import { SidePanel, type SidePanelProps } from "./SidePanel.tsx";

export type FrameRowProps = Omit<ComponentProps<"div">, "id"> &
  Partial<Omit<SidePanelProps, "children">> & { sidePanel?: ReactNode };

/** Fills the window with a page and, to its right, a panel whose width can be changed. */
export function FrameRow(props: FrameRowProps) {
  const { children, className, sidePanel, sidePanelWidth, onSidePanelResize, ...rest } = props;
  const { minSidePanelWidth, maxSidePanelWidth, ...attributes } = rest;
  return (
    <div id={APP_LAYOUT_ID} className={clsx(styles.frame, className)} {...attributes}>
      <div className={styles.main}>{children}</div>
      {sidePanel && (
        <SidePanel
          sidePanelWidth={sidePanelWidth}
          onSidePanelResize={onSidePanelResize}
          minSidePanelWidth={minSidePanelWidth}
          maxSidePanelWidth={maxSidePanelWidth}
        >
          {sidePanel}
        </SidePanel>
      )}
    </div>
  );
}
