// A receipt as a PDF document. It brings the renderer along: load it on demand.
import { Document, Page } from "@react-pdf/renderer";
import type { PdfDocument } from "../../../design-system/pdf/renderPdf.ts";
import { imageToPngDataUrl, inlineImageSource } from "../../records/imageSources.ts";
import type { ReceiptProps } from "../../records/ReceiptProps.ts";
import { toReceiptSize } from "../../records/receiptSettings.ts";
import { PdfRoll } from "./PdfRoll.tsx";
import { PdfSheet } from "./PdfSheet.tsx";
import { ROLL_MEASURES, SHEET_MEASURES } from "./pdfMeasures.ts";
import { readPdfReceipt } from "./readPdfReceipt.ts";

/** In px: sharp in print at the size of a logo. */
const LARGEST_IMAGE = 600;

export interface ReceiptPdfDocumentProps {
  /** A4 for anything that is no receipt size. */
  size?: string | undefined;
  props: ReceiptProps;
}

export function ReceiptPdfDocument({ size, props }: ReceiptPdfDocumentProps) {
  const measures = { ...SHEET_MEASURES, ...ROLL_MEASURES }[toReceiptSize(size)];
  const receipt = props.lastSubmittedPayment && readPdfReceipt(props, props.lastSubmittedPayment);
  return (
    <Document>
      <Page {...measures.page}>
        {receipt &&
          ("itemRow" in measures ? (
            <PdfRoll receipt={receipt} measures={measures} />
          ) : (
            <PdfSheet receipt={receipt} measures={measures} />
          ))}
      </Page>
    </Document>
  );
}

/** The document for `renderPdf`, with its logo and signature fetched. One that cannot be had is left out. */
export async function prepareReceiptPdf({ size, props }: ReceiptPdfDocumentProps): Promise<PdfDocument> {
  const [logoSource, customerSignature] = await Promise.all(
    [props.logoSource, props.customerSignature].map(toPng),
  );
  return <ReceiptPdfDocument size={size} props={{ ...props, logoSource, customerSignature }} />;
}

/** The renderer reads fewer formats than people upload. */
const toPng = async (address: string | undefined) =>
  address
    ? imageToPngDataUrl(await inlineImageSource(address), LARGEST_IMAGE).catch(() => undefined)
    : undefined;
