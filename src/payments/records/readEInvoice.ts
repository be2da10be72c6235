// Turns an e-invoice into plain values for the list, the sheet and the PDF. Any part of a document may be missing.
import type { EInvoiceDocument, UblElement } from "../../../contracts/records/EInvoiceDocument.ts";
import { SETTINGS } from "../../core/configuration/settings.ts";

/**
 * Both types follow the returned objects, so a field added or renamed there changes them too.
 */
export type EInvoiceValues = ReturnType<typeof readEInvoice>;
export type InvoiceLineItem = ReturnType<typeof getInvoiceLineItems>[number];

const SIGNATURE =
  "UBLExtensions.UBLExtension.ExtensionContent.UBLDocumentSignatures.SignatureInformation.Signature.SignatureValue";

/**
 * Reads only the first `Invoice` element. Each value comes through `textAt`, which gives an empty
 * string for a missing step, so a fallback such as "-" has to be added field by field.
 */
export function readEInvoice(document: EInvoiceDocument) {
  const { documentUid = "", longId } = document;
  const root = document.invoice?.Invoice?.[0];
  const issueDate = textAt(root, "IssueDate");
  const issueTime = textAt(root, "IssueTime");
  // An unreadable total gives NaN, which `|| 0` turns into 0. The link needs `longId`; both ids
  // are encoded so that a slash in one cannot add a step to the path.
  return {
    documentUid,
    invoiceCode: textAt(root, "ID"),
    issueDate,
    issueTime,
    currency: textAt(root, "DocumentCurrencyCode"),
    payableTotal: Number(textAt(root, "LegalMonetaryTotal.PayableAmount")) || 0,
    seller: readParty(allAt(root, "AccountingSupplierParty.Party")[0]),
    buyer: readParty(allAt(root, "AccountingCustomerParty.Party")[0]),
    lineItems: getInvoiceLineItems(document),
    signature: textAt(root, SIGNATURE) || "-",
    validationTime: `${issueDate || "-"} T-${issueTime || "-"}`,
    validationLink: longId
      ? `${SETTINGS.einvoicePortal}/${encodeURIComponent(documentUid)}/share/${encodeURIComponent(longId)}`
      : undefined,
  };
}

/**
 * Gives an empty list for a missing document or one without lines. Amounts stay text here, with
 * "0" for a missing one, unlike the numeric `payableTotal`.
 */
export const getInvoiceLineItems = (document: EInvoiceDocument | null | undefined) =>
  allAt(document?.invoice?.Invoice?.[0], "InvoiceLine").map((line) => ({
    itemDescription: textAt(line, "Item.Description"),
    itemQuantity: textAt(line, "InvoicedQuantity") || "0",
    unitPrice: textAt(line, "Price.PriceAmount") || "0",
    itemTotalExcludingTax: textAt(line, "LineExtensionAmount") || "0",
    itemTaxAmount: textAt(line, "TaxTotal.TaxAmount") || "0",
    totalItemPrice: textAt(line, "ItemPriceExtension.Amount") || "0",
  }));

const JUST_NOW_MS = 30_000;

/**
 * The first test rules out a missing date, so `?? 0` never decides the result. Exactly 30,000 ms
 * still counts as new.
 */
export const isJustCreated = ({ createdDate }: EInvoiceDocument): boolean =>
  Boolean(createdDate) && Date.now() - new Date(createdDate ?? 0).getTime() <= JUST_NOW_MS;

function readParty(party: UblElement | undefined) {
  // Each `PartyIdentification` gives its first `ID`, or undefined, which `findId` tolerates.
  const ids = allAt(party, "PartyIdentification").map((one) => allAt(one, "ID")[0]);
  // The document's order decides, not the order of the schemes: a passport listed before a BRN is
  // the one returned.
  const findId = (...schemes: string[]) =>
    toText(ids.find((id) => schemes.includes(toText(id?.schemeID)))?._) || "-";
  // `flatMap` drops the empty array that stands in for a blank line.
  const addressLines = allAt(party, "PostalAddress.AddressLine").flatMap(
    (line) => textAt(line, "Line") || [],
  );
  const [industry] = allAt(party, "IndustryClassificationCode");
  return {
    name: textAt(party, "PartyLegalEntity.RegistrationName"),
    addressLines: addressLines.length > 0 ? addressLines : ["-"],
    city: textAt(party, "PostalAddress.CityName") || "-",
    postalZone: textAt(party, "PostalAddress.PostalZone") || "-",
    telephone: textAt(party, "Contact.Telephone"),
    email: textAt(party, "Contact.ElectronicMail"),
    tin: findId("TIN"),
    registrationNumber: findId("BRN", "PASSPORT"),
    msicCode: toText(industry?._),
    msicClass: toText(industry?.name),
  };
}

/** Every element at the end of the path, which leads through the first of each step before. */
const allAt = (element: UblElement | undefined, path: string): UblElement[] =>
  path.split(".").reduce<UblElement[]>(
    ([outer], name) => {
      // Only the first element of the step before is entered: "PostalAddress.AddressLine" gives
      // all lines of the first address. A missing name or plain text becomes an empty list, and
      // the steps after it stay empty.
      const inner = outer?.[name];
      return Array.isArray(inner) ? inner : [];
    },
    element ? [element] : [],
  );

const textAt = (element: UblElement | undefined, path: string) => toText(allAt(element, path)[0]?._);

/** An amount may come as a number. */
const toText = (value: unknown) =>
  typeof value === "string" || typeof value === "number" ? String(value) : "";
