/*
 * Edits an address as six text fields over one controlled value. Typing replaces a single part,
 * while a paste of several lines is caught on the element around the fields, parsed and merged in.
 * Either way onChange gets a new object and the caller has to pass it back as value. The address
 * written out as text feeds the copy button.
 */
import type { ClipboardEvent, ReactNode } from "react";
import { useTranslation } from "react-i18next";
import type { Address } from "../../../contracts/records/Address.ts";
import { TextField } from "../fields/TextField.tsx";
import { CopyButton } from "../popovers/CopyButton.tsx";
import styles from "./AddressInput.module.css";
import { parseAddress, writeAddress } from "./addressTexts.ts";

export type AddressInputProps = {
  value: Address;
  /** Gets the whole address. */
  onChange: (value: Address) => void;
  /** Shown below the first field. */
  errorMessage?: ReactNode;
  isInvalid?: boolean | undefined;
  showCopyButton?: boolean | undefined;
};

/** An address in its parts. One that is pasted with its line breaks fills them all. */
export function AddressInput(props: AddressInputProps) {
  const { value, onChange, errorMessage, isInvalid, showCopyButton } = props;
  const { t } = useTranslation();
  // An empty text also hides the copy button, as there is nothing to copy.
  const text = writeAddress(value);

  // The props that the six fields share. A part that is not set shows as an empty string, which
  // keeps its field controlled.
  const part = (name: keyof Address, label: string, placeholder = label) => ({
    label,
    placeholder,
    isRequired: true,
    isInvalid,
    value: value[name] ?? "",
    onChange: (next: string) => onChange({ ...value, [name]: next }),
  });

  function paste(event: ClipboardEvent) {
    const pasted = event.clipboardData.getData("text");
    // A single line is left to the field it was pasted into, and so is a text that parseAddress
    // gives nothing for.
    const address = pasted.includes("\n") ? parseAddress(pasted) : undefined;
    if (address === undefined) return;
    // Without this the browser would also insert the whole text into the focused field.
    event.preventDefault();
    // Parsed parts win over the present ones, and parts the parser leaves out stay as they were.
    onChange({ ...value, ...address });
  }

  return (
    <div className={styles.address} onPaste={paste}>
      <div className={styles.first}>
        <TextField {...part("address1", t("Address"), t("AddressLine1"))} errorMessage={errorMessage} />
        {showCopyButton && text && <CopyButton copyValue={text} />}
      </div>
      <TextField {...part("address2", t("UnitSuiteEtc"), t("AddressLine2"))} />
      <div className={styles.pair}>
        <TextField {...part("city", t("City"))} />
        <TextField {...part("postalCode", t("Postcode"))} />
      </div>
      <div className={styles.pair}>
        <TextField {...part("province", t("State"))} />
        <TextField {...part("country", t("Country"))} />
      </div>
    </div>
  );
}
