/*
 * Draws the content of an A4 or A5 receipt with react-pdf: header, customer block, item table,
 * then notes beside totals, and the signature last. The measures decide the layout through
 * `isCompact`, which moves the title into the header and the void mark under the date. The table
 * formats its figures once, weighs the columns by them and then prints the same texts. The
 * signature must stay the last child, because it takes up whatever height the page has left.
 */
import { Image, View } from "@react-pdf/renderer";
import { PdfTable } from "../../../design-system/pdf/PdfTable.tsx";
import { PdfText } from "../../../design-system/pdf/PdfText.tsx";
import {
  getReceiptItemDiscount,
  getReceiptItemTotal,
  getReceiptItemUnitPrice,
} from "../../records/receiptItemPrices.ts";
import { toReceiptName } from "../../records/receiptNames.ts";
import { type SheetMeasures, SOLID_RULE, SPREAD } from "./pdfMeasures.ts";
import { drawLines, drawNotes, drawTotals, ReceiptVoidMark } from "./pdfSections.tsx";
import type { PdfReceipt } from "./readPdfReceipt.ts";
import { widenColumns } from "./widenColumns.ts";

interface PdfSheetProps {
  receipt: PdfReceipt;
  measures: SheetMeasures;
}

/** The content of an A4 or A5 receipt. */
export function PdfSheet(props: PdfSheetProps) {
  const { receipt, measures } = props;
  const { columns, styles } = measures;
  return (
    <>
      <Header {...props} />
      <CustomerBlock {...props} />
      <ItemTable {...props} />
      <View style={{ flexDirection: "row", marginTop: 20, gap: columns.gap }}>
        <View style={{ width: columns.notes, gap: measures.notesGap }}>
          {drawNotes(receipt, styles, "sheet")}
        </View>
        <View style={{ width: columns.totals }}>{drawTotals(receipt, measures)}</View>
      </View>
      {receipt.customerSignature && <Signature {...props} />}
    </>
  );
}

function Header({ receipt, measures }: PdfSheetProps) {
  const { business, branch, data, registration, logoSource } = receipt;
  const { styles, isCompact } = measures;
  // The compact layout joins name and registration into one line, as "Spa (123)"; the other gives
  // each its own. The filter keeps a missing registration from leaving a trailing blank.
  const names = [business?.name, registration && `(${registration})`];
  // The branch's number wins, and the business's own is used when that is missing or empty.
  const phoneNo = branch?.contacts?.phoneNo || business?.contacts?.phoneNo;
  // Without a logo an empty block holds the right side open, so the header keeps a height of its
  // own. The compact title hangs below the logo or that block.
  return (
    <View style={{ ...SPREAD, gap: 10, paddingBottom: measures.belowHeader, borderBottom: SOLID_RULE }}>
      <View style={measures.nameColumn}>
        {drawLines(isCompact ? [names.filter(Boolean).join(" ")] : names, styles.h1Bold)}
        <View style={{ marginTop: measures.aboveAddress }}>
          {drawLines(
            [branch?.name, ...data.branchFormattedAddress.split(", "), phoneNo, receipt.website],
            styles.p,
          )}
        </View>
      </View>
      <View style={{ alignItems: "flex-end" }}>
        {logoSource ? (
          <Image
            src={logoSource}
            style={{ ...measures.logo, objectFit: "contain", objectPositionX: "100%" }}
          />
        ) : (
          <View style={{ height: 120, marginBottom: 10 }} />
        )}
        {isCompact && <Title receipt={receipt} measures={measures} />}
      </View>
    </View>
  );
}

/**
 * Used by the header when compact and by the customer block otherwise, so it appears once on
 * either layout.
 */
function Title({ receipt: { data, headerWord }, measures: { styles, isCompact } }: PdfSheetProps) {
  // Without a payment id neither heading nor label is drawn, only a dash that keeps the place.
  if (!data.formattedPaymentId) return <PdfText style={styles.p}>-</PdfText>;
  // The word is in capitals only in the heading: "RECEIPT" stands above "Receipt id: P-0012".
  return (
    <View style={isCompact ? { alignItems: "flex-end", marginTop: 4 } : {}}>
      <PdfText style={styles.h0ExtraBold}>{headerWord.toUpperCase()}</PdfText>
      <PdfText style={styles.p}>{`${headerWord} id: ${data.formattedPaymentId}`}</PdfText>
    </View>
  );
}

function CustomerBlock({ receipt, measures }: PdfSheetProps) {
  const { data } = receipt;
  const { styles, isCompact } = measures;
  // The void mark has two places with opposite conditions, beside the title or under the date.
  // Whoever changes one must keep them exclusive, or a void receipt shows the mark twice or not at
  // all.
  return (
    <View style={{ marginBottom: measures.belowCustomer }}>
      {!isCompact && (
        <View style={{ ...SPREAD, marginTop: 10, marginBottom: 15 }}>
          <Title receipt={receipt} measures={measures} />
          {data.isVoid && <ReceiptVoidMark />}
        </View>
      )}
      <View style={{ ...SPREAD, ...measures.billTo }}>
        <View style={{ maxWidth: "40%" }}>
          <PdfText style={styles.pBold}>Bill To</PdfText>
          {drawLines([receipt.customerName], isCompact ? styles.p : styles.pBold)}
          {drawLines([data.customerEmail, receipt.customerPhoneNo], styles.p)}
        </View>
        <View style={{ alignItems: "flex-end" }}>
          <View style={{ flexDirection: "row", gap: measures.beforeDate }}>
            <PdfText style={styles.p}>Date</PdfText>
            <PdfText style={styles.pBold}>{receipt.date}</PdfText>
          </View>
          {isCompact && data.isVoid && <ReceiptVoidMark style={{ marginTop: 8 }} />}
        </View>
      </View>
      <PdfText style={{ ...styles.p, textAlign: "center", marginTop: measures.aboveThanks }}>
        {data.thankYouMessage}
      </PdfText>
    </View>
  );
}

function ItemTable({ receipt: { payment, currency, data }, measures }: PdfSheetProps) {
  const { styles, cellPadding } = measures;
  // Figures may reach into their cell's padding before they break.
  const figure = (text: string | undefined, style: object = styles.p) => (
    <PdfText style={{ ...style, marginRight: -2 * cellPadding }}>{text}</PdfText>
  );
  // Set to the right, so its extra room has to open on the left. With a padding of 3 it reaches 12
  // into the column before it, while `figure` reaches 6 to the right.
  const lastFigure = (text: string | undefined, style: object = styles.p) => (
    <PdfText style={{ ...style, textAlign: "right", marginLeft: -4 * cellPadding }}>{text}</PdfText>
  );
  const items = payment.items ?? [];
  // These lists run parallel to the items and are read again by index when the rows are built.
  // Weighing and printing the same texts keeps the widths true to the content, so an item must not
  // be filtered out of just one list.
  const prices = items.map((item) => getReceiptItemUnitPrice(item, currency));
  const reductions = items.map((item) => getReceiptItemDiscount(item, currency));
  const quantities = items.map(({ quantity }) => String(quantity ?? 1));
  const totals = items.map((item) => getReceiptItemTotal(item, currency));
  // "Total" is added apart from these because it is set to the right like its figures. Header,
  // weights and row cells must all keep the same six columns in the same order.
  const titles = ["No", "Item", "Price", "Discount", measures.quantityHeader];
  return (
    <PdfTable
      weights={widenColumns(measures, [[], undefined, prices, reductions, quantities, totals])}
      cellStyle={{ padding: cellPadding }}
      headerStyle={{ borderBottom: SOLID_RULE }}
      rowStyle={{ minHeight: 25 }}
      header={[...titles.map((title) => figure(title, styles.thBold)), lastFigure("Total", styles.thBold)]}
      rows={items.map((item, index) => {
        const discounts = (item.discounts ?? []).map(
          ({ discountName }) => `(${toReceiptName(discountName, "Discount")})`,
        );
        // Variant and discount names show only on a detailed receipt, whereas the description
        // above them is always passed on.
        const details = data.isDetailedReceipt
          ? [item.variantName && `- ${item.variantName}`, ...discounts]
          : [];
        const name = (
          <>
            {drawLines([toReceiptName(item.name, "-"), item.description], styles.pBold)}
            {drawLines(details, styles.p)}
          </>
        );
        return [
          figure(String(index + 1)),
          name,
          figure(prices[index]),
          figure(reductions[index]),
          figure(quantities[index]),
          lastFigure(totals[index]),
        ];
      })}
    />
  );
}

/** Its room is part of the flow and fills the last page, so it stands at the foot of that and covers nothing. */
function Signature({ receipt, measures: { signature, spacer, styles, page } }: PdfSheetProps) {
  const { inset, column, maxWidth, maxHeight, line } = signature;
  // A single number covers both directions and a pair is vertical, then horizontal: "20 30" gives
  // 20 and 30, "20" gives 20 twice. The parts must be plain numbers, since a unit would turn them
  // into NaN.
  const [vertical = 0, horizontal = vertical] = String(page.style.padding).split(" ").map(Number);
  // The inset counts from the edge of the paper, and the page's padding already covers part of it.
  // With an inset of 40 and a padding of "20 30", 20 is added below and 10 on the right.
  const room = { paddingBottom: inset - vertical, paddingRight: inset - horizontal };
  // Without wrapping, picture and caption stay together. When less than the minimum height is left
  // on a page, the whole block moves to the next one.
  return (
    <View
      wrap={false}
      style={{ flexGrow: 1, minHeight: spacer, justifyContent: "flex-end", alignItems: "flex-end", ...room }}
    >
      <View style={{ width: column, alignItems: "center" }}>
        <Image src={receipt.customerSignature} style={{ maxWidth, maxHeight, objectFit: "contain" }} />
        <PdfText
          style={{ ...styles.p, width: line, textAlign: "center", borderTop: "1 solid black", paddingTop: 2 }}
        >
          Customer Signature
        </PdfText>
      </View>
    </View>
  );
}
