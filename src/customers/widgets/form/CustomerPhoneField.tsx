/*
 * Lets a phone number be typed, or shows it masked and disabled when contacts are hidden and the
 * customer is not new. The input finds its value in the form by name, so the value read here
 * serves the mask alone.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { FormPhoneNumberField } from "../../../design-system/phone/FormPhoneNumberField.tsx";
import { useShouldHideCustomerContacts } from "../../records/useShouldHideCustomerContacts.ts";
import { HiddenContactField } from "./HiddenContactField.tsx";
import { useCustomerField } from "./useCustomerField.ts";
import { useIsNewCustomer } from "./useIsNewCustomer.ts";

/** `warning` shows where there is nothing wrong with the number itself. */
export function CustomerPhoneField({ warning }: { warning?: ReactNode }) {
  const { t } = useTranslation();
  const { value } = useCustomerField("customerPhoneNo", "PhoneNumber");
  const { shouldHideContacts, maskPhoneIfNeeded } = useShouldHideCustomerContacts();
  const isNew = useIsNewCustomer();
  if (shouldHideContacts && !isNew) {
    return <HiddenContactField label={t("PhoneNumber")} contact={maskPhoneIfNeeded(value)} />;
  }
  // A cleared number becomes null, which the schema accepts and which a save writes to the record.
  return (
    <FormPhoneNumberField
      name="customerPhoneNo"
      i18nName="PhoneNumber"
      emptied={null}
      optional
      errorMessage={warning}
    />
  );
}
