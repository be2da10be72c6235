// The cards and fields of the Create Invoice page, and what the seller's fields begin with.
import type { Branch } from "../../../../contracts/records/Branch.ts";
import type { Business } from "../../../../contracts/records/Business.ts";

/**
 * The seller fields' names are also the keys of the object describeSeller returns, so a name has
 * to change in both places at once. The tourism tax field is the one seller field without such a
 * key.
 */
export interface InvoiceField {
  name: string;
  i18nLabel: string;
  i18nPlaceholder?: string;
  /** A text without one. */
  kind?: "date" | "phone" | "select" | "industry";
  /**
   * Not the opposite of optional: most of the buyer's fields carry neither flag, and just the
   * second and third address lines are marked optional. Code that reads one flag must not infer
   * the other from it.
   */
  isRequired?: boolean;
  isDisabled?: boolean;
  optional?: boolean;
}

/**
 * Lets a field below say isRequired in shorthand, which sets the flag to true.
 */
const isRequired = true;

/**
 * Nested as it is laid out: a card holds rows, and a row holds one or two fields side by side. The
 * order here is the order of the form.
 */
export const INVOICE_FORM: { i18nTitle: string; rows: InvoiceField[][] }[] = [
  {
    i18nTitle: "Basic Information",
    rows: [
      [
        { name: "invoiceCode", i18nLabel: "invoiceCode" },
        { name: "issuanceDate", i18nLabel: "issuanceDate", kind: "date", isRequired },
      ],
    ],
  },
  {
    i18nTitle: "Seller Information",
    rows: [
      [
        { name: "sellerName", i18nLabel: "Name", isRequired },
        { name: "sellerTIN", i18nLabel: "TIN", isRequired },
      ],
      [
        { name: "sellerMSICClass", i18nLabel: "sellerMSICClass", isRequired, isDisabled: true },
        { name: "sellerMSICCode", i18nLabel: "sellerMSICCode", kind: "industry", isRequired },
      ],
      [
        { name: "sellerBusinessReg", i18nLabel: "sellerBusinessReg", isRequired },
        { name: "sellerBusinessActivityDesc", i18nLabel: "sellerBusinessActivityDesc", isRequired },
      ],
      [
        {
          name: "sellerTourismTaxReg",
          i18nLabel: "sellerTourismTaxReg",
          i18nPlaceholder: "NotRequiredByYourBusiness",
          isDisabled: true,
        },
        { name: "sellerSST", i18nLabel: "SST", isRequired },
      ],
      [
        { name: "sellerEmail", i18nLabel: "Email", isRequired },
        { name: "sellerPhone", i18nLabel: "PhoneNumber", kind: "phone" },
      ],
      [{ name: "sellerAddressLine1", i18nLabel: "AddressLine1", isRequired }],
      [
        { name: "sellerCity", i18nLabel: "City", isRequired },
        { name: "sellerPostcode", i18nLabel: "Postcode", isRequired },
      ],
      [
        { name: "sellerCountry", i18nLabel: "Country", isRequired },
        { name: "sellerState", i18nLabel: "State", isRequired },
      ],
    ],
  },
  {
    i18nTitle: "Buyer Information",
    rows: [
      [
        { name: "buyerIDType", i18nLabel: "IDType", kind: "select" },
        { name: "buyerIDNo", i18nLabel: "IDNo" },
      ],
      [{ name: "buyerTIN", i18nLabel: "TIN" }],
      [
        { name: "buyerName", i18nLabel: "Name" },
        { name: "buyerSST", i18nLabel: "SST" },
      ],
      [
        { name: "buyerEmail", i18nLabel: "Email" },
        { name: "buyerPhone", i18nLabel: "PhoneNumber", kind: "phone" },
      ],
      [{ name: "buyerAddressLine1", i18nLabel: "AddressLine1" }],
      [{ name: "buyerAddressLine2", i18nLabel: "AddressLine2", optional: true }],
      [{ name: "buyerAddressLine3", i18nLabel: "AddressLine3", optional: true }],
      [
        { name: "buyerCity", i18nLabel: "City" },
        { name: "buyerPostcode", i18nLabel: "Postcode" },
      ],
      [
        { name: "buyerCountry", i18nLabel: "Country" },
        { name: "buyerState", i18nLabel: "State" },
      ],
    ],
  },
];

/**
 * Stands in for a seller's detail that is missing or an empty text.
 */
const NA = "NA";

export function describeSeller(business: Business | null | undefined, branch: Branch | null | undefined) {
  const { tinId, miscCode, misDescription, registrationId, sstId } = business?.regulatory?.malaysia ?? {};
  const { email, phoneNo, address } = branch?.contacts ?? {};
  return {
    sellerName: business?.name,
    sellerTIN: tinId,
    sellerMSICCode: miscCode || NA,
    sellerMSICClass: misDescription || NA,
    sellerBusinessReg: registrationId || NA,
    sellerBusinessActivityDesc: business?.companyIntro || NA,
    sellerSST: sstId || NA,
    sellerEmail: email || NA,
    sellerPhone: phoneNo || NA,
    sellerAddressLine1: address?.address1,
    sellerCity: address?.city || NA,
    sellerPostcode: address?.postalCode || NA,
    sellerCountry: address?.country || NA,
    sellerState: address?.province || NA,
  };
}
