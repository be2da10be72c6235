// Writes payments as an invoice in the JSON form of UBL.
import type { Branch } from "../../contracts/records/Branch.ts";
import type { Business } from "../../contracts/records/Business.ts";
import type { EInvoiceCustomerDetails, UblElement } from "../../contracts/records/EInvoiceDocument.ts";
import type { Payment, PaymentItem } from "../../contracts/records/Payment.ts";

export interface InvoiceContent {
  business: Business;
  branch: Branch | undefined;
  payments: Payment[];
  buyer: EInvoiceCustomerDetails | undefined;
  /** Unix seconds. */
  at: number;
}

const GENERAL_PUBLIC = { name: "General Public", tin: "EI00000000010" };

/** The till names top-ups by a text key. */
const ITEM_NAMES = new Map([
  ["BalanceTopUp", "Balance top up"],
  ["CreditTopUp", "Credit top up"],
]);

export function buildInvoice(content: InvoiceContent, code: string, signature: string): UblElement {
  const { business, payments, buyer, at } = content;
  const issued = new Date(at * 1000).toISOString();
  const cents = payments.reduce(
    (sum, payment) => sum + Math.round((payment.totalIncludingTax ?? 0) * 100),
    0,
  );
  return {
    ID: text(code),
    IssueDate: text(issued.slice(0, 10)),
    IssueTime: text(`${issued.slice(11, 19)}Z`),
    DocumentCurrencyCode: text((payments[0]?.currency ?? business.currency ?? "myr").toUpperCase()),
    AccountingSupplierParty: [{ Party: [describeSeller(content)] }],
    AccountingCustomerParty: [{ Party: [describeParty(buyer ? toParty(buyer) : GENERAL_PUBLIC)] }],
    InvoiceLine: payments.flatMap(spreadTax).map(describeLine),
    LegalMonetaryTotal: [{ PayableAmount: amount(cents / 100) }],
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

/** A tax on the whole bill goes to its items by their value, to the cent. */
function spreadTax({ items = [], totalTaxAmount = 0 }: Payment): PaymentItem[] {
  const whole = items.reduce((sum, item) => sum + netOf(item), 0);
  if (whole === 0 || items.some((item) => item.totalTaxAmount)) return items;
  const centsUpTo = (net: number) => Math.round((100 * totalTaxAmount * net) / whole);
  let net = 0;
  return items.map((item) => {
    const before = centsUpTo(net);
    net += netOf(item);
    return { ...item, totalTaxAmount: (centsUpTo(net) - before) / 100 };
  });
}

const netOf = ({ totalExcludingTax, total, unitPrice = 0, quantity = 1 }: PaymentItem) =>
  totalExcludingTax ?? total ?? unitPrice * quantity;

function describeLine(item: PaymentItem, index: number): UblElement {
  const { name = "", quantity = 1, unitPrice = 0, totalTaxAmount: tax = 0 } = item;
  const net = netOf(item);
  return {
    ID: text(String(index + 1)),
    Item: [{ Description: text(ITEM_NAMES.get(name) ?? name) }],
    InvoicedQuantity: text(String(quantity)),
    Price: [{ PriceAmount: amount(unitPrice) }],
    LineExtensionAmount: amount(net),
    TaxTotal: [{ TaxAmount: amount(tax) }],
    ItemPriceExtension: [{ Amount: amount(net + tax) }],
  };
}

const text = (value: string | undefined) => (value ? [{ _: value }] : undefined);

const amount = (value: number) => text(value.toFixed(2));

const nest = (path: string, innermost: UblElement) =>
  path.split(".").reduceRight<UblElement>((inner, name) => ({ [name]: [inner] }), innermost);
