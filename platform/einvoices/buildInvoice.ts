// Writes payments as an invoice in the JSON form of UBL.
import { CATALOGUE_TYPE } from "../../contracts/catalogue.ts";
import type { Branch } from "../../contracts/records/Branch.ts";
import type { Business } from "../../contracts/records/Business.ts";
import type { EInvoiceCustomerDetails, UblElement } from "../../contracts/records/EInvoiceDocument.ts";
import type { Payment, PaymentItem } from "../../contracts/records/Payment.ts";
import { DEFAULT_CURRENCY } from "../../rules/currencies.ts";
import { nameItem } from "../../rules/nameItem.ts";
import { isTaxFree } from "../../rules/saleItems.ts";

export interface InvoiceContent {
  business: Business;
  branch: Branch | undefined;
  payments: Payment[];
  buyer: EInvoiceCustomerDetails | undefined;
  /** Unix seconds. */
  at: number;
}

const GENERAL_PUBLIC = { name: "General Public", tin: "EI00000000010" };

export function buildInvoice(content: InvoiceContent, code: string, signature: string): UblElement {
  const { business, payments, buyer, at } = content;
  const issued = new Date(at * 1000).toISOString();
  const payable = sum(payments.map(({ totalIncludingTax }) => toCents(totalIncludingTax)));
  return {
    ID: text(code),
    IssueDate: text(issued.slice(0, 10)),
    IssueTime: text(`${issued.slice(11, 19)}Z`),
    DocumentCurrencyCode: text(
      (payments[0]?.currency ?? business.currency ?? DEFAULT_CURRENCY).toUpperCase(),
    ),
    AccountingSupplierParty: [{ Party: [describeSeller(content)] }],
    AccountingCustomerParty: [{ Party: [describeParty(buyer ? toParty(buyer) : GENERAL_PUBLIC)] }],
    InvoiceLine: payments.flatMap(listLines).map(describeLine),
    LegalMonetaryTotal: [{ PayableAmount: amount(payable) }],
    ...nest(
      "UBLExtensions.UBLExtension.ExtensionContent.UBLDocumentSignatures.SignatureInformation.Signature",
      { SignatureValue: text(signature) },
    ),
  };
}

interface Party {
  name: string;
  tin?: string;
  id?: { schemeID: string; value: string | undefined };
  lines?: (string | undefined)[];
  city?: string;
  postalZone?: string;
  phone?: string;
  email?: string;
}

const toParty = (buyer: EInvoiceCustomerDetails): Party => ({
  ...buyer,
  id: { schemeID: "NRIC", value: buyer.nric },
  lines: [buyer.addressSingleLine],
});

function describeSeller({ business, branch }: InvoiceContent): UblElement {
  const { tinId, registrationId, miscCode = "00000", misDescription } = business.regulatory?.malaysia ?? {};
  const { address, phoneNo, email } = branch?.contacts ?? business.contacts ?? {};
  return {
    ...describeParty({
      name: business.name,
      tin: tinId,
      id: { schemeID: "BRN", value: registrationId },
      lines: [address?.address1, address?.address2],
      city: address?.city,
      postalZone: address?.postalCode,
      phone: phoneNo,
      email,
    }),
    IndustryClassificationCode: [{ _: miscCode, name: misDescription }],
  };
}

const describeParty = ({ name, tin, id, lines = [], city, postalZone, phone, email }: Party): UblElement => ({
  PartyLegalEntity: [{ RegistrationName: text(name) }],
  PartyIdentification: [{ schemeID: "TIN", value: tin }, id].flatMap((one) =>
    one?.value ? { ID: [{ _: one.value, schemeID: one.schemeID }] } : [],
  ),
  PostalAddress: [
    {
      AddressLine: lines.filter(Boolean).map((line) => ({ Line: text(line) })),
      CityName: text(city),
      PostalZone: text(postalZone),
    },
  ],
  Contact: [{ Telephone: text(phone), ElectronicMail: text(email) }],
});

/** An item with its share of the payment, in cents. */
interface Line {
  item: PaymentItem;
  net: number;
  tax: number;
}

/**
 * A printed invoice shows its lines alone, so they have to add up to the payment. What applies to the whole bill
 * (discounts, charges, tax, a deposit paid earlier) goes to the items by their value. A deposit that leaves less than
 * the tax gets a line of its own.
 */
function listLines(payment: Payment): Line[] {
  const items = payment.items?.length ? payment.items : [describeWhole(payment)];
  const values = items.map(netOf);
  const ownTaxes = items.map(({ totalTaxAmount = 0 }) => totalTaxAmount);
  const tax = toCents(payment.totalTaxAmount ?? sum(ownTaxes));
  const net = toCents(payment.totalIncludingTax) - tax;
  const deposit = net < 0 ? toCents(payment.totalPreviousPaidAmount) : 0;
  const charge = toCents(payment.totalChargeAmount);
  const nets = spread(net + deposit - charge, values);
  // Stored value bears neither charges nor tax, but earlier sales have taxed credit packages.
  const topUps = items.filter((item) => isTaxFree(item) && item.classification !== CATALOGUE_TYPE.PACKAGE);
  const free = isTaxedBeside(topUps, payment) ? topUps : items.filter(isTaxFree);
  const charged = items.map((item) => (free.includes(item) ? 0 : netOf(item)));
  const charges = spread(charge, charged);
  const taxes = spread(tax, ownTaxes.some(Boolean) ? ownTaxes : charged);
  const lines = items.map((item, place) => ({
    item,
    net: (nets[place] ?? 0) + (charges[place] ?? 0),
    tax: taxes[place] ?? 0,
  }));
  return deposit > 0 ? [...lines, describeDeposit(deposit)] : lines;
}

/** Whether the tax is that of all other items. */
function isTaxedBeside(free: PaymentItem[], payment: Payment): boolean {
  const { billWideTaxes = [], totalExcludingTax = 0, totalTaxAmount = 0 } = payment;
  const base = totalExcludingTax - sum(free.map(netOf));
  return (
    totalTaxAmount !== 0 &&
    billWideTaxes.some(({ taxRate = 0 }) => Math.abs((base * taxRate) / 100 - totalTaxAmount) < 0.01)
  );
}

const describeWhole = ({ paymentId, totalIncludingTax = 0, totalTaxAmount = 0 }: Payment): PaymentItem => ({
  name: `Payment ${paymentId.split("|")[1]}`,
  unitPrice: totalIncludingTax - totalTaxAmount,
});

const describeDeposit = (cents: number): Line => ({
  item: { name: "Deposit", unitPrice: -cents / 100 },
  net: -cents,
  tax: 0,
});

const netOf = ({ totalExcludingTax, total, unitPrice = 0, quantity = 1 }: PaymentItem) =>
  totalExcludingTax ?? total ?? unitPrice * quantity;

/** No cent is lost to rounding. Without any weight the shares are equal. */
function spread(cents: number, weights: number[]): number[] {
  const used = sum(weights) === 0 ? weights.map(() => 1) : weights;
  const centsBefore = (place: number) => Math.round((cents * sum(used.slice(0, place))) / sum(used));
  return used.map((_, place) => centsBefore(place + 1) - centsBefore(place));
}

const sum = (numbers: number[]) => numbers.reduce((total, number) => total + number, 0);

const toCents = (value: number | undefined) => Math.round((value ?? 0) * 100);

function describeLine({ item, net, tax }: Line, index: number): UblElement {
  const { name = "", quantity = 1, unitPrice } = item;
  return {
    ID: text(String(index + 1)),
    Item: [{ Description: text(nameItem(name)) }],
    InvoicedQuantity: text(String(quantity)),
    Price: [{ PriceAmount: amount(toCents(unitPrice)) }],
    LineExtensionAmount: amount(net),
    TaxTotal: [{ TaxAmount: amount(tax) }],
    ItemPriceExtension: [{ Amount: amount(net + tax) }],
  };
}

const text = (value: string | undefined) => (value ? [{ _: value }] : undefined);

const amount = (cents: number) => text((cents / 100).toFixed(2));

const nest = (path: string, innermost: UblElement) =>
  path.split(".").reduceRight<UblElement>((inner, name) => ({ [name]: [inner] }), innermost);
