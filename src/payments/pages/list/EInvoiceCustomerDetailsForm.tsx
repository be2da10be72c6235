/*
 * Collects the buyer's details for an e-invoice and submits them with the payments. All inputs
 * write into one buyer object, in which an empty text means not filled in. Pressing Create or
 * submitting the form runs the same check, which marks blank fields and stops, or hands a tidied
 * copy to the submission hook. Progress and failure are shown by the surrounding dialog, while
 * what was typed stays in this component for another attempt.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { ColumnLayout } from "../../../design-system/display/layouts/ColumnLayout.tsx";
import { TextField } from "../../../design-system/fields/TextField.tsx";
import { SubmitForm } from "../../../design-system/forms/SubmitForm.tsx";
import { PhoneNumberInput } from "../../../design-system/phone/PhoneNumberInput.tsx";
import { isUnreadablePhoneNo } from "../../../design-system/phone/phoneRule.ts";
import { Select } from "../../../design-system/selects/Select.tsx";
import { EINVOICE_COUNTRY_CODES } from "../../records/EINVOICE_COUNTRY_CODES.ts";
import { MALAYSIAN_STATE_CODES } from "../../records/MALAYSIAN_STATE_CODES.ts";
import { EInvoiceDialog } from "./EInvoiceDialog.tsx";
import type { SelectionDialogProps } from "./SelectionDialogProps.ts";
import { type Buyer, useEInvoiceSubmission } from "./useEInvoiceSubmission.ts";

/**
 * Every member must be listed, since the check in create walks over the values of this object. All
 * begin as "", which also keeps the text inputs controlled from the first render.
 */
const NO_BUYER: Buyer = {
  name: "",
  nric: "",
  phone: "",
  email: "",
  addressSingleLine: "",
  postalZone: "",
  city: "",
  provinceCode: "",
  countryCode: "",
};

/**
 * The code comes first in the label, as in "10 - Selangor", so a search finds an item by code or
 * by name. Only the code is stored.
 */
const toItem = (value: string, name: string) => ({ value, label: `${value} - ${name}` });
const STATES = MALAYSIAN_STATE_CODES.map(({ Code, State }) => toItem(Code, State));
const COUNTRIES = EINVOICE_COUNTRY_CODES.map(({ Code, Country }) => toItem(Code, Country));

const PAIR = { columns: 2, minColumnWidth: 280 };

/** One payment goes on a document made out to its buyer, all of whose details are required. */
export function EInvoiceCustomerDetailsForm({ payments, onClose }: SelectionDialogProps) {
  const { t } = useTranslation();
  const submission = useEInvoiceSubmission(payments);
  const [buyer, setBuyer] = useState(NO_BUYER);
  // Keeps the form free of red marks until the first attempt. It is never reset, so from then on
  // the marks follow the typing.
  const [wasTried, setTried] = useState(false);

  // The attempt is noted before the check, or a stopped attempt would leave the blank fields
  // unmarked.
  function create() {
    setTried(true);
    // Spaces alone count as blank. An unreadable phone number is stopped here too, because its
    // input stores "" for it.
    if (Object.values(buyer).some((value) => value.trim() === "")) return;
    // Dashes and spaces are taken out of the copy that is sent, so "900101-14-5678" goes as
    // "900101145678". The field keeps what was typed.
    void submission.submit({ ...buyer, nric: buyer.nric.replace(/[\s-]/g, "") });
  }
  // Returns a setter for one member. A cleared select reports null, which is stored as "", and the
  // updater form keeps two changes in one render from undoing each other.
  const set = (name: keyof Buyer) => (value: string | null) =>
    setBuyer((current) => ({ ...current, [name]: value ?? "" }));
  const mark = (name: keyof Buyer) => ({ fullWidth: true, isInvalid: wasTried && buyer[name].trim() === "" });
  const text = (name: keyof Buyer, label: string, placeholder = label) => (
    <TextField
      label={label}
      placeholder={placeholder}
      {...mark(name)}
      autoComplete="off"
      value={buyer[name]}
      onChange={set(name)}
    />
  );
  // A select has no item with an empty key, so "" is turned into null, meaning no choice.
  const choice = (name: keyof Buyer, label: string, items: typeof STATES) => (
    <Select
      searchable
      label={label}
      items={items}
      {...mark(name)}
      placeholder={label}
      selectedKey={buyer[name] || null}
      onSelectionChange={set(name)}
    />
  );
  return (
    <EInvoiceDialog
      header={t("CustomerRequestingEInvoice")}
      submission={submission}
      action={{ label: t("Create"), onPress: create }}
      onClose={onClose}
    >
      <SubmitForm onSubmit={create}>
        {text("name", t("customerName"), t("CustomerFullNameAccordingToGovernmentId"))}
        {text("nric", t("NRIC"), t("NRICNumberWithNoDashes"))}
        <PhoneNumberInput
          {...mark("phone")}
          onChange={(phoneNo) => set("phone")(isUnreadablePhoneNo(phoneNo) ? "" : phoneNo)}
        />
        {text("email", t("Email"), t("EmailAddress"))}
        {text("addressSingleLine", t("Address"), t("AddressInSingleLine"))}
        <ColumnLayout {...PAIR}>
          {text("postalZone", t("PostalZone"))}
          {text("city", t("City"))}
        </ColumnLayout>
        <ColumnLayout {...PAIR}>
          {choice("provinceCode", t("StateCode"), STATES)}
          {choice("countryCode", t("CountryCode"), COUNTRIES)}
        </ColumnLayout>
      </SubmitForm>
    </EInvoiceDialog>
  );
}
