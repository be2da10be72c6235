/*
 * Shows the customers who were opened last as tiles that link to their details. The list comes
 * from useRecentCustomers, and each tile masks contact details through the hook for hidden
 * contacts before drawing them.
 */
import { useTranslation } from "react-i18next";
import type { RecentCustomer } from "../../../../contracts/records/Customer.ts";
import { buildCustomerDetailsLink } from "../../../core/addresses/customerLinks.ts";
import { Initials } from "../../../design-system/avatars/Initials.tsx";
import { pickAvatarColor } from "../../../design-system/avatars/pickAvatarColor.ts";
import { WebOrRouterLink } from "../../../design-system/links/WebOrRouterLink.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { useRecentCustomers } from "../../records/useRecentCustomers.ts";
import { useShouldHideCustomerContacts } from "../../records/useShouldHideCustomerContacts.ts";
import { getNameInitials } from "./getNameInitials.ts";
import { OverviewCard } from "./OverviewCard.tsx";
import styles from "./overview.module.css";

export function RecentCustomersSection() {
  const { t } = useTranslation();
  const recentCustomers = useRecentCustomers().getRecentCustomers();
  // Without recent customers the whole card is left out, heading included.
  if (recentCustomers.length === 0) return null;
  return (
    <div className={styles.recents}>
      <OverviewCard header={t("Recents")}>
        <div className={styles.tiles}>
          {recentCustomers.map((customer) => (
            <RecentCustomerTile key={customer.customerId} {...customer} />
          ))}
        </div>
      </OverviewCard>
    </div>
  );
}

function RecentCustomerTile(customer: RecentCustomer) {
  // A missing name becomes an empty string, so that the initials and the colour can still be
  // worked out; the tile then shows "-" in its place.
  const { customerId, customerName = "", customerPhoneNo, customerEmail } = customer;
  const { maskPhoneIfNeeded, maskEmailIfNeeded } = useShouldHideCustomerContacts();
  // The phone number comes first, and the email is shown only if there is no number. With neither,
  // the line stays empty. Initials gets an empty name because the letters are passed as its
  // children.
  return (
    <WebOrRouterLink href={buildCustomerDetailsLink(customerId)} className={styles.tile}>
      <Initials name="" color={pickAvatarColor({ randomKey: customerName })} size="large">
        {getNameInitials(customerName)}
      </Initials>
      <Text $clampTextRow={1}>{customerName || "-"}</Text>
      <Text $preset="pSmall" $colorTheme="subtle" $clampTextRow={1}>
        {customerPhoneNo
          ? maskPhoneIfNeeded(customerPhoneNo)
          : customerEmail && maskEmailIfNeeded(customerEmail)}
      </Text>
    </WebOrRouterLink>
  );
}
