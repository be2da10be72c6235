/*
 * Draws a customer as a compact row with avatar, name, one line of contact and an arrow. Contacts
 * pass through the masking functions of a hook before they are drawn, so the row itself holds no
 * rule about who may see them. It has no click handling of its own; whatever surrounds it has to
 * supply that.
 */
import type { ReactNode } from "react";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import { InitialsAvatar } from "../../../design-system/avatars/InitialsAvatar.tsx";
import { Icon } from "../../../design-system/icons/Icon.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { useShouldHideCustomerContacts } from "../../records/useShouldHideCustomerContacts.ts";
import styles from "./CustomerListRow.module.css";

export interface CustomerListRowProps {
  customer: Customer;
  /** Stands where there is neither a phone number nor an e-mail. */
  noContact?: ReactNode;
}

/** Who a customer is, on a row that leads to them. */
export function CustomerListRow({ customer, noContact }: CustomerListRowProps) {
  const { customerName, customerPhoneNo, customerEmail } = customer;
  const { maskPhoneIfNeeded, maskEmailIfNeeded } = useShouldHideCustomerContacts();
  // The phone number comes first, and the e-mail is used only if that is missing or empty. With
  // neither, the result is falsy and noContact takes its place.
  const contact = customerPhoneNo
    ? maskPhoneIfNeeded(customerPhoneNo)
    : customerEmail && maskEmailIfNeeded(customerEmail);
  return (
    <div className={styles.row}>
      <InitialsAvatar user={{ userFirstName: customerName }} size="medium" />
      <div className={styles.texts}>
        <Text $preset="h5" $clampTextRow={1}>
          {customerName || "-"}
        </Text>
        <Text $colorTheme="subtle" $clampTextRow={1}>
          {contact || noContact}
        </Text>
      </div>
      <Icon iconName="chevronRight" size="small" color="subtle" />
    </div>
  );
}
