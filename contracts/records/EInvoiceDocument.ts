/** In the JSON form of UBL every element is a list. Its text is under "_", with its attributes beside it. */
export interface UblElement {
  [name: string]: UblElement[] | string | undefined;
}

export interface EInvoiceDocument {
  /** The document's UUID at the tax authority. */
  documentUid: string;
  invoiceCodeNumber?: string;
  /** Unix seconds. */
  issuanceDate?: number;
  /** A date and time as text, or milliseconds. */
  createdDate?: string | number;
  /** Part of the link that proves a validated document. */
  longId?: string;
  result?: "accepted" | "rejected";
  invoice?: { Invoice?: UblElement[] };
}

/** The buyer of a single payment. */
export interface EInvoiceCustomerDetails {
  name: string;
  nric: string;
  /** E.164. */
  phone: string;
  email: string;
  addressSingleLine: string;
  city: string;
  postalZone: string;
  provinceCode: string;
  countryCode: string;
  tin: string;
}
