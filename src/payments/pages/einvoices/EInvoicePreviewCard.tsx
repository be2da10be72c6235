/*
 * Previews an e-invoice at the chosen paper size and lets the user change that size. Larger
 * screens get the zooming viewer at once, while small ones get a sheet fitted to their width and
 * the same viewer in an overlay. The size itself belongs to the parent: the select reports a
 * choice, and the new size comes back through the props to the sheet and the viewer.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { useContainerSize } from "../../../design-system/buttons/useContainerSize.ts";
import { DocumentViewer } from "../../../design-system/documents/DocumentViewer.tsx";
import { FitToWidthDocumentViewer } from "../../../design-system/documents/FitToWidthDocumentViewer.tsx";
import { Overlay } from "../../../design-system/overlays/Overlay.tsx";
import { Select } from "../../../design-system/selects/Select.tsx";
import { EINVOICE_SIZE } from "./EINVOICE_SIZE.ts";
import styles from "./EInvoiceDetailsPage.module.css";
import { EInvoiceSheet, type EInvoiceSheetProps } from "./EInvoiceSheet.tsx";

export interface EInvoicePreviewCardProps extends EInvoiceSheetProps {
  onSizeChange(size: EINVOICE_SIZE): void;
}

/**
 * The options of the select, as objects with a value: A5 first, then A4.
 */
const SIZES = Object.values(EINVOICE_SIZE).map((value) => ({ value }));
/** In px. */
const SHEET_WIDTHS = { A5: 794, A4: 1123 };
/**
 * In px, both the viewer's margin and part of the reckoning of its first scale.
 */
const MARGIN = 16;

/** Phones fit the sheet to their width, and open it for a closer look. */
export function EInvoicePreviewCard(props: EInvoicePreviewCardProps) {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const [isExpanded, setExpanded] = useState(false);
  // Stands after the hooks, which have to run in the same order on each render even if the screen
  // changes its width.
  if (!isSmallScreen) return <ZoomingViewer {...props} />;
  return (
    <div className={styles.fitted}>
      <FitToWidthDocumentViewer otherControls={<SizeSelect {...props} />} onExpand={() => setExpanded(true)}>
        <EInvoiceSheet {...props} />
      </FitToWidthDocumentViewer>
      <Overlay isOpen={isExpanded} setOpen={setExpanded} header={t("E-Invoice")} disableBodyScroll>
        <ZoomingViewer {...props} />
      </Overlay>
    </div>
  );
}

function ZoomingViewer(props: EInvoicePreviewCardProps) {
  const { size } = props;
  const { containerRef, containerSize } = useContainerSize();
  // Takes three margins off the width and rounds down to whole hundredths, so that rounding cannot
  // make the sheet too wide. In 900 px, A4 gets 852 / 1123, so 0.75, while A5 gets 1.07, which is
  // cut to 1 below.
  const fitted = Math.floor((100 * (containerSize.width - 3 * MARGIN)) / SHEET_WIDTHS[size]) / 100;
  // The viewer waits for a measured width, because its initial scale would otherwise come from a
  // width of 0. The size is its content key, as another size is another sheet to fit.
  return (
    <div ref={containerRef} className={styles.viewer}>
      {containerSize.width > 0 && (
        <DocumentViewer
          controlPosition="below"
          transformProps={{
            initialScale: Math.min(1, fitted),
            margin: MARGIN,
            startsAtTop: true,
            contentKey: size,
          }}
          otherControls={<SizeSelect {...props} />}
        >
          <EInvoiceSheet {...props} />
        </DocumentViewer>
      )}
    </div>
  );
}

/**
 * Controlled by the parent's size. It is required, so the choice cannot be cleared.
 */
function SizeSelect({ size, onSizeChange }: EInvoicePreviewCardProps) {
  const { t } = useTranslation();
  return (
    <Select
      isRequired
      $size="small"
      style={{ width: 90, marginTop: 0 }}
      aria-label={t("SelectReceiptSize")}
      placeholder={t("SelectReceiptSize")}
      items={SIZES}
      selectedKey={size}
      onSelectionChange={onSizeChange}
    />
  );
}
