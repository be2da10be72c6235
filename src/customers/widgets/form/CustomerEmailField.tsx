/*
 * Shows a customer's e-mail as a text field, or masked and disabled where the member may not see
 * contacts. A new customer's e-mail stays editable even then, since it is the member who types it.
 */
import { useTranslation } from "react-i18next";
import { TextField } from "../../../design-system/fields/TextField.tsx";
import { useShouldHideCustomerContacts } from "../../records/useShouldHideCustomerContacts.ts";
import { HiddenContactField } from "./HiddenContactField.tsx";
import { useCustomerField } from "./useCustomerField.ts";
import { useIsNewCustomer } from "./useIsNewCustomer.ts";

export function CustomerEmailField() {
  const { t } = useTranslation();
  const { value = "", ...field } = useCustomerField("customerEmail", "Email");
  const { shouldHideContacts, maskEmailIfNeeded } = useShouldHideCustomerContacts();
  const isNew = useIsNewCustomer();
  // Stays below the hooks, because React needs the same hooks to run on each render.
  if (shouldHideContacts && !isNew) {
    return <HiddenContactField label={t("Email")} contact={maskEmailIfNeeded(value)} />;
  }
  return (
    <TextField
      {...field}
      value={value}
      optional
      fullWidth
      type="email"
      inputMode="email"
      autoComplete="off"
      label={t("Email")}
      placeholder={t("EmailPlaceholder")}
    />
  );
}
