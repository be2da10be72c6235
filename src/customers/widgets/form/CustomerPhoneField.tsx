import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { PhoneNumberInput } from "../../../design-system/phone/PhoneNumberInput.tsx";
import { useShouldHideCustomerContacts } from "../../records/useShouldHideCustomerContacts.ts";
import { UNREADABLE_PHONE_NO } from "./customerFormSchema.ts";
import { HiddenContactField } from "./HiddenContactField.tsx";
import { useCustomerField } from "./useCustomerField.ts";
import { useIsNewCustomer } from "./useIsNewCustomer.ts";

/** `warning` shows where there is nothing wrong with the number itself. */
export function CustomerPhoneField({ warning }: { warning?: ReactNode }) {
  const { t } = useTranslation();
  const { value, onChange, errorMessage, ...field } = useCustomerField("customerPhoneNo", "PhoneNumber");
  const { shouldHideContacts, maskPhoneIfNeeded } = useShouldHideCustomerContacts();
  const isNew = useIsNewCustomer();
  if (shouldHideContacts && !isNew) {
    return <HiddenContactField label={t("PhoneNumber")} contact={maskPhoneIfNeeded(value)} />;
  }
  return (
    <PhoneNumberInput
      {...field}
      optional
      fullWidth
      autoComplete="off"
      value={value}
      onChange={(phoneNo) => onChange(phoneNo === undefined ? UNREADABLE_PHONE_NO : phoneNo)}
      errorMessage={errorMessage ?? warning}
    />
  );
}
