/*
 * Draws the content of a narrow receipt with react-pdf, from the head through customer rows, items
 * and totals to notes and signature. The receipt arrives already read, with its own function for
 * formatting money, and the measures carry the sizes and styles for the chosen width. Column
 * weights are worked out before the table is drawn, from the same quantity and amount texts that
 * its cells print.
 */
import { Image, View } from "@react-pdf/renderer";
import type { PaymentItem } from "../../../../contracts/records/Payment.ts";
import { PdfTable } from "../../../design-system/pdf/PdfTable.tsx";
import { PdfText } from "../../../design-system/pdf/PdfText.tsx";
import { formatPaymentId } from "../../../payments/records/paymentTexts.ts";
import { toReceiptName } from "../../records/receiptNames.ts";
import { DASHED_RULE, type RollMeasures, SPREAD } from "./pdfMeasures.ts";
import { drawLines, drawNotes, drawTotals, ReceiptVoidMark } from "./pdfSections.tsx";
import type { PdfReceipt } from "./readPdfReceipt.ts";
import { widenColumns } from "./widenColumns.ts";

interface PdfRollProps {
  receipt: PdfReceipt;
  measures: RollMeasures;
}

/** The content of an 80 mm or 55 mm receipt. */
export function PdfRoll(props: PdfRollProps) {
  const { receipt, measures } = props;
  const { styles, signature } = measures;
  const { maxWidth, maxHeight, captionSize: fontSize } = signature;
  const items = receipt.payment.items ?? [];
  const quantities = items.map(({ quantity }) => String(quantity ?? 1));
  // Uses the same `listAmounts` as the cells, so that the column is weighed by what will really
  // stand in it. A discount that is not of type "amount" is worked out from its rate: 10 on a
  // subtotal of 50 is 500 / 100 = 5. The sign is dropped first, since the text brings its own
  // minus.
  const amounts = items.flatMap((item) => listAmounts(item, receipt.money));
  return (
    <>
      <Header {...props} />
      <CustomerRows {...props} />
      <PdfTable
        style={{ marginTop: 4, marginBottom: 6 }}
        weights={widenColumns(measures, [undefined, quantities, amounts])}
        cellStyle={{ padding: measures.cellPadding }}
        rowStyle={measures.itemRow}
        rows={items.map((item) => drawItemCells(item, props))}
      />
      {drawTotals(receipt, measures)}
      <View style={measures.notes}>{drawNotes(receipt, styles, "roll")}</View>
      {receipt.customerSignature && (
        <View
          style={{
            width: signature.column,
            alignSelf: "center",
            alignItems: "center",
            marginTop: signature.above,
          }}
        >
          <Image src={receipt.customerSignature} style={{ maxWidth, maxHeight, objectFit: "contain" }} />
          <PdfText
            style={{
              ...styles.p,
              fontSize,
              width: "100%",
              textAlign: "center",
              borderTop: "1 solid black",
              paddingTop: 1,
            }}
          >
            Customer Signature
          </PdfText>
        </View>
      )}
    </>
  );
}

function Header({ receipt, measures }: PdfRollProps) {
  const { business, branch, data, settings, registration, logoSource } = receipt;
  const { p, h1Bold } = measures.styles;
  // A missing branch, contact or address ends in the empty object, which leaves all six parts
  // undefined instead of throwing.
  const { address1, address2, postalCode, city, province, country } = branch?.contacts?.address ?? {};
  // Filtering before each join makes a missing part take its separator with it: "30000", "Ipoh"
  // and "Perak" give "30000 Ipoh, Perak", and the province alone gives "Perak".
  const place = [[postalCode, city].filter(Boolean).join(" "), province].filter(Boolean).join(", ");
  // Without a logo an empty block keeps some room at the top, so the business name does not move
  // up to the edge.
  return (
    <View style={{ textAlign: "center", gap: measures.headerGap, marginBottom: 15 }}>
      {logoSource ? (
        <Image src={logoSource} style={{ height: measures.logoHeight, objectFit: "contain" }} />
      ) : (
        <View style={{ height: 50, marginBottom: 10 }} />
      )}
      <View>
        {drawLines([business?.name], h1Bold)}
        {drawLines([registration && `${measures.beforeRegistration}(${registration})`], p)}
        {drawLines([receipt.website], { ...p, marginBottom: 6 })}
      </View>
      <View>{drawLines([address1, address2, place, country, data.stripPhoneNo], p)}</View>
      {drawLines([settings.showSST && `SST: ${business?.regulatory?.malaysia?.sstId || "-"}`], p)}
      <PdfText style={{ ...p, marginTop: 7 }}>{data.thankYouMessage}</PdfText>
      {data.isVoid && <ReceiptVoidMark style={{ marginTop: 10 }} />}
    </View>
  );
}

function CustomerRows({ receipt, measures: { styles, insideCustomer } }: PdfRollProps) {
  const { payment, data, settings } = receipt;
  // An empty value leaves out the whole row. The value takes the remaining width and is set to the
  // right, so a long one wraps there and leaves the label alone.
  const row = (label: string, value: string | false | null | undefined) =>
    value ? (
      <View style={{ ...SPREAD, gap: 4 }}>
        <PdfText style={styles.p}>{label}</PdfText>
        <PdfText style={{ ...styles.p, flex: 1, textAlign: "right" }}>{value}</PdfText>
      </View>
    ) : null;
  // The name needs a customer id on the payment, while the phone number is shown whenever there is
  // one. With serving members switched on, "Served By" is printed even when nobody is named, as
  // "-".
  return (
    <View style={{ borderTop: DASHED_RULE, borderBottom: DASHED_RULE, paddingVertical: insideCustomer }}>
      {row("Customer: ", payment.customerId && receipt.customerName)}
      {row("Phone: ", receipt.customerPhoneNo)}
      {row(`${receipt.headerWord}:`, formatPaymentId(payment.paymentId))}
      {row("Date:", receipt.date)}
      {row("Time:", data.formattedCreatedTime)}
      {row("Served By:", settings.showServingMember && (data.formattedServedBy || "-"))}
    </View>
  );
}

function drawItemCells(
  item: PaymentItem,
  { receipt: { money }, measures: { styles, cellPadding } }: PdfRollProps,
) {
  // A percentage discount gives two lines, its name and then its rate, as in "(Promo)" and
  // "(-10%)". Other types give false for the second. An undefined rate counts as 0.
  const names = (item.discounts ?? []).flatMap(({ discountName, discountType, discountRate = 0 }) => [
    `(${toReceiptName(discountName, "Discount")})`,
    discountType === "percentage" && `(-${discountRate}%)`,
  ]);
  // Figures may reach into their cell's padding before they break.
  const overhang = -2 * cellPadding;
  // The cells must keep the order of the weights in `PdfRoll`: name, quantity, amounts. With a
  // cell padding of 2, `overhang` is -4; the amounts reach 4 to the left, and the quantity, at
  // twice that, 8 to the right.
  return [
    drawLines(
      [toReceiptName(item.name, "-"), item.variantId && `- ${item.variantName ?? ""}`, ...names],
      styles.p,
    ),
    drawLines([String(item.quantity ?? 1)], { ...styles.p, marginRight: 2 * overhang }),
    drawLines(listAmounts(item, money), {
      ...styles.p,
      textAlign: "right",
      marginLeft: overhang,
    }),
  ];
}

/** The blank line stands beside the variant's name. */
const listAmounts = (item: PaymentItem, money: PdfReceipt["money"]): string[] => [
  money(item.totalExcludingTax),
  ...(item.variantId ? [" "] : []),
  ...(item.discounts ?? []).map(({ discountType, discountAmount, discountRate = 0 }) =>
    discountType === "amount"
      ? `(- ${money(discountAmount)})`
      : `(-${money(Math.abs((item.subtotal ?? 0) * discountRate) / 100)})`,
  ),
];
