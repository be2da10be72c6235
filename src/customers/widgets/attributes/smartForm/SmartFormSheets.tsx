import { type CSSProperties, type ReactNode, useState } from "react";
import { useTessaroScreenBreakpoint } from "../../../../core/device/useTessaroScreenBreakpoint.ts";
import { PanZoomArea } from "../../../../design-system/documents/PanZoomArea.tsx";
import { PdfPage } from "../../../../design-system/documents/PdfPage.tsx";
import { useZoom } from "../../../../design-system/documents/ZoomContext.ts";
import { SmartFormControls } from "./SmartFormControls.tsx";
import styles from "./smartForm.module.css";

export interface SmartFormSheetsProps {
  pdfUrl: string;
  /** What lies on the page in view, in the page's own units. */
  renderPage: (page: number) => ReactNode;
  /** More at the foot. */
  controls?: ReactNode;
  startsAtTop?: boolean;
}

/** A document page by page, to be zoomed and turned. */
export function SmartFormSheets({ pdfUrl, renderPage, controls, startsAtTop }: SmartFormSheetsProps) {
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const [page, setPage] = useState(1);
  const [pageCount, setPageCount] = useState(0);

  return (
    <PanZoomArea
      minScale={0.5}
      maxScale={2}
      step={0.25}
      // A phone shows the whole width of a page then.
      initialScale={isSmallScreen ? 0.6 : 1}
      margin={16}
      startsAtTop={startsAtTop}
      controls={
        <SmartFormControls page={page} pageCount={pageCount} onPageChange={setPage}>
          {controls}
        </SmartFormControls>
      }
    >
      <Paper>
        <PdfPage address={pdfUrl} pageNumber={page} onLoaded={(document) => setPageCount(document.pageCount)}>
          {renderPage(page)}
        </PdfPage>
      </Paper>
    </PanZoomArea>
  );
}

/** Tells the style sheet how large it is shown, so that it is printed in its own size. */
function Paper({ children }: { children: ReactNode }) {
  const { scale } = useZoom();
  return (
    <div className={styles.document} style={{ "--zoom": scale } as CSSProperties}>
      {children}
    </div>
  );
}
