import clsx from "clsx";
import { type CSSProperties, type ReactNode, useState } from "react";
import type { SmartFormFieldDefinition } from "../../../../../contracts/records/SmartForm.ts";
import { useTessaroScreenBreakpoint } from "../../../../core/device/useTessaroScreenBreakpoint.ts";
import { PanZoomArea } from "../../../../design-system/documents/PanZoomArea.tsx";
import { PdfPage } from "../../../../design-system/documents/PdfPage.tsx";
import { useZoom } from "../../../../design-system/documents/ZoomContext.ts";
import { SmartFormControls } from "./SmartFormControls.tsx";
import styles from "./smartForm.module.css";

export interface SmartFormPagesProps {
  pdfUrl: string;
  fieldDefinitions: readonly SmartFormFieldDefinition[];
  isFilled: (fieldId: string) => boolean;
  renderField: (field: SmartFormFieldDefinition) => ReactNode;
  /** More at the foot. */
  controls?: ReactNode;
}

const DEFAULT_WIDTH = 100;
const DEFAULT_HEIGHT = 30;

/** A document page by page, with the fields lying in their places. */
export function SmartFormPages(props: SmartFormPagesProps) {
  const { pdfUrl, fieldDefinitions, isFilled, renderField, controls } = props;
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
      controls={
        <SmartFormControls page={page} pageCount={pageCount} onPageChange={setPage}>
          {controls}
        </SmartFormControls>
      }
    >
      <Paper>
        <PdfPage address={pdfUrl} pageNumber={page} onLoaded={(document) => setPageCount(document.pageCount)}>
          {fieldDefinitions
            .filter(({ pageNumber }) => pageNumber === page)
            .map((field) => {
              const { x, y, width = DEFAULT_WIDTH, height = DEFAULT_HEIGHT } = field.position;
              return (
                <div
                  key={field.fieldId}
                  className={clsx(
                    styles.field,
                    field.type !== "text" && styles.toSign,
                    isFilled(field.fieldId) && styles.filled,
                  )}
                  style={{ left: x, top: y, width, height, fontSize: Math.min(14, height * 0.6) }}
                >
                  {renderField(field)}
                </div>
              );
            })}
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
