/*
 * Draws the step of a merge in which one of the selected customers becomes the main record and its
 * details are corrected. The form keeps no state of its own: main holds the chosen id and the
 * fields edited so far, and each choice or edit hands a complete new main to onChange. What the
 * fields show is the stored customer overlaid with those edits. If the member may not see
 * contacts, they appear masked and without a way to edit them.
 */
import { useTranslation } from "react-i18next";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import type { CombineCustomersRequest } from "../../../../contracts/services/CustomerCalls.ts";
import { RadioGroup } from "../../../design-system/choices/RadioGroup.tsx";
import { TextField } from "../../../design-system/fields/TextField.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { PhoneNumberInput } from "../../../design-system/phone/PhoneNumberInput.tsx";
import { FailureBanner } from "../../../design-system/toasts/FailureBanner.tsx";
import { Toast } from "../../../design-system/toasts/Toast.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { useShouldHideCustomerContacts } from "../../records/useShouldHideCustomerContacts.ts";
import { HiddenContactField } from "../../widgets/form/HiddenContactField.tsx";

/** The customer who stays, and what was corrected on the way. */
export type MainRecord = Pick<Customer, "customerId"> & CombineCustomersRequest["mainCustomerOverrides"];

export interface CombineCustomersFormProps {
  customers: readonly Customer[];
  /**
   * Undefined until a customer is picked.
   */
  main: MainRecord | undefined;
  /**
   * Gets the whole record, earlier edits included, so the receiver can simply replace what it
   * held.
   */
  onChange: (main: MainRecord) => void;
  /** Why the last try was refused. */
  failure: unknown;
}

export function CombineCustomersForm({ customers, main, onChange, failure }: CombineCustomersFormProps) {
  const { t } = useTranslation();
  const { maskPhoneIfNeeded, maskEmailIfNeeded } = useShouldHideCustomerContacts();

  // Also undefined when the picked customer has dropped out of the selection. The detail fields
  // and the warning are then left out.
  const chosen = customers.find(({ customerId }) => customerId === main?.customerId);

  // Labels a card with the name and whatever contacts are filled. With a phone number and an email
  // this gives "name (phone | email)"; with neither, the name stands without brackets.
  function describe({ customerName, customerPhoneNo, customerEmail }: Customer): string {
    const contacts = [
      customerPhoneNo && maskPhoneIfNeeded(customerPhoneNo),
      customerEmail && maskEmailIfNeeded(customerEmail),
    ].filter(Boolean);
    const name = customerName || t("UnnamedCustomer");
    return contacts.length > 0 ? `${name} (${contacts.join(" | ")})` : name;
  }

  // Picking a card passes on nothing but its id, so edits made for the previous choice are dropped
  // and cannot end up on another customer. The warning counts those who disappear: of 3 selected,
  // 3 - 1 = 2.
  return (
    <Stack $size="S_200">
      <FailureBanner failure={failure} />
      <Text>{t("CombineSelectMainPrompt")}</Text>
      <RadioGroup
        variant="card"
        label={t("SelectMainRecord")}
        items={customers.map((customer) => ({ value: customer.customerId, label: describe(customer) }))}
        value={main?.customerId ?? null}
        onChange={(customerId) => onChange({ customerId })}
      />
      {chosen && main && (
        <>
          <Text $preset="h5">{t("ConfirmMainRecordDetails")}</Text>
          <MainRecordFields chosen={chosen} main={main} onChange={onChange} />
          <Toast
            toastId=""
            variant="banner"
            color="warning"
            hideClose
            title={t("CombineCustomersWarning", { count: customers.length - 1 })}
          />
        </>
      )}
    </Stack>
  );
}

interface MainRecordFieldsProps extends Pick<CombineCustomersFormProps, "onChange"> {
  chosen: Customer;
  main: MainRecord;
}

function MainRecordFields({ chosen, main, onChange }: MainRecordFieldsProps) {
  const { t } = useTranslation();
  const { shouldHideContacts, maskPhoneIfNeeded, maskEmailIfNeeded } = useShouldHideCustomerContacts();
  // Edits win because main is spread last. The defaults replace undefined only, so a name that was
  // emptied on purpose stays empty and does not jump back to the stored one.
  const { customerId, customerName = "", customerPhoneNo, customerEmail = "" } = { ...chosen, ...main };
  // The key on the phone input mounts it afresh for another main customer, so nothing typed for
  // the previous one lingers inside it.
  return (
    <>
      <TextField
        fullWidth
        autoComplete="off"
        label={t("PersonName")}
        value={customerName}
        onChange={(text) => onChange({ ...main, customerName: text })}
      />
      {shouldHideContacts ? (
        <>
          <HiddenContactField label={t("PhoneNo")} contact={maskPhoneIfNeeded(customerPhoneNo)} />
          <HiddenContactField label={t("Email")} contact={maskEmailIfNeeded(customerEmail)} />
        </>
      ) : (
        <>
          <PhoneNumberInput
            key={customerId}
            fullWidth
            autoComplete="off"
            value={customerPhoneNo}
            onChange={(phoneNo) => onChange({ ...main, customerPhoneNo: phoneNo ?? "" })}
          />
          <TextField
            fullWidth
            type="email"
            inputMode="email"
            autoComplete="off"
            label={t("Email")}
            value={customerEmail}
            onChange={(text) => onChange({ ...main, customerEmail: text })}
          />
        </>
      )}
    </>
  );
}
