/*
 * Checks how an e-invoice is flattened, both from a filled document and from one with parts
 * missing, and when a document counts as new. `read` wraps a single root element in the envelope
 * that `readEInvoice` expects.
 */
import { expect, test } from "vitest";
import type { UblElement } from "../../../contracts/records/EInvoiceDocument.ts";
import { isJustCreated, readEInvoice } from "./readEInvoice.ts";

const read = (root: UblElement, longId?: string) =>
  readEInvoice({ documentUid: "U1", longId, invoice: { Invoice: [root] } });

test("parties are read by scheme and by line, and a validated document has a link", () => {
  const id = (schemeID: string, _: string) => ({ ID: [{ schemeID, _ }] });
  // The NRIC is passed over because its scheme is not looked for, so the passport becomes the
  // registration number. Of the two TINs the first wins, and the empty address line in the middle
  // drops out.
  const Party = [
    {
      PartyIdentification: [id("NRIC", "9001"), id("PASSPORT", "A1"), id("TIN", "C1"), id("TIN", "C2")],
      PostalAddress: [{ AddressLine: [{ Line: [{ _: "Lot 1" }] }, {}, { Line: [{ _: "Jalan 2" }] }] }],
      IndustryClassificationCode: [{ _: "01111", name: "Growing of maize" }],
    },
  ];
  const root = { IssueDate: [{ _: "2024-05-01" }], IssueTime: [{ _: "10:15:00Z" }] };
  expect(read({ ...root, AccountingSupplierParty: [{ Party }] }, "L1")).toMatchObject({
    seller: { tin: "C1", registrationNumber: "A1", addressLines: ["Lot 1", "Jalan 2"], msicCode: "01111" },
    validationTime: "2024-05-01 T-10:15:00Z",
    validationLink: expect.stringMatching(/^https:.+\/U1\/share\/L1$/),
  });
});

test("every missing step falls back", () => {
  expect(readEInvoice({ documentUid: "U1" }).lineItems).toEqual([]);
  expect(
    read({ LegalMonetaryTotal: [], AccountingCustomerParty: "?", InvoiceLine: [{ Item: [{}] }] }),
  ).toMatchObject({
    payableTotal: 0,
    buyer: { name: "", tin: "-", addressLines: ["-"], city: "-" },
    lineItems: [{ itemDescription: "", itemQuantity: "0", totalItemPrice: "0" }],
    signature: "-",
    validationTime: "- T--",
    validationLink: undefined,
  });
});

test("a document is new for thirty seconds", () => {
  const now = Date.now();
  // A date five seconds ahead gives a negative age and still counts as new. "soon" parses to NaN,
  // and no comparison with NaN holds.
  const dates = [now - 10_000, new Date(now + 5000).toISOString(), now - 31_000, undefined, "soon"];
  expect(dates.map((createdDate) => isJustCreated({ documentUid: "U1", createdDate }))).toEqual([
    true,
    true,
    false,
    false,
    false,
  ]);
});
