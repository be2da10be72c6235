import type { ReactNode } from "react";
import { useTessaroScreenBreakpoint } from "../../core/device/useTessaroScreenBreakpoint.ts";
import { PanZoomArea, type PanZoomAreaProps } from "./PanZoomArea.tsx";
import { ZoomControls, type ZoomControlsProps } from "./ZoomControls.tsx";

export type DocumentViewerProps = ZoomControlsProps & {
  /** A receipt, an invoice, a `PdfPage`. */
  children: ReactNode;
  /** In place of the viewer's own. */
  transformProps?: Omit<PanZoomAreaProps, "controls" | "children"> | undefined;
  /** Starts smaller; without it, the screen decides. */
  isMobile?: boolean | undefined;
};

/** A document to look at closely. Fills its parent. */
export function DocumentViewer({ children, transformProps, isMobile, ...controls }: DocumentViewerProps) {
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const initialScale = (isMobile ?? isSmallScreen) ? 0.3 : 0.6;
  return (
    <PanZoomArea
      initialScale={initialScale}
      margin={100}
      {...transformProps}
      controls={<ZoomControls {...controls} />}
    >
      {children}
    </PanZoomArea>
  );
}
