/*
 * Shows a customer's name with their phone number below the rules for hiding contacts. With a
 * `customerId` the name becomes a button that opens `CustomerInsightsPopover`; without one it is
 * plain text.
 */
import clsx from "clsx";
import type { BookingCustomer } from "../../../../contracts/records/Booking.ts";
import { useShouldHideCustomerContacts } from "../../../customers/records/useShouldHideCustomerContacts.ts";
import { LinkButton } from "../../../design-system/buttons/LinkButton.tsx";
import { Icon } from "../../../design-system/icons/Icon.tsx";
import { PopoverCard } from "../../../design-system/popovers/PopoverCard.tsx";
import { PopoverTrigger } from "../../../design-system/popovers/PopoverTrigger.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { CustomerInsightsPopover } from "./CustomerInsightsPopover.tsx";
import styles from "./display.module.css";

export interface CustomerNameCardProps {
  customer: BookingCustomer;
  /** Of the customer's page. */
  href?: string | undefined;
  linkVariant?: "underline" | "with-arrow";
  variant?: "plain" | "tile";
  className?: string | undefined;
}

/** Name and number. The name of a known customer opens what is worth knowing about them. */
export function CustomerNameCard(props: CustomerNameCardProps) {
  const { customer, href, linkVariant = "underline", variant = "plain", className } = props;
  // `href` and `linkVariant` matter just when there is a `customerId`: the link is passed into the
  // popover, and the name itself does not navigate.
  const { customerId, phoneNo, phone } = customer;
  // The dash gives the button something to press and a label when the name is missing or empty.
  const name = customer.name || "-";
  // `phone` steps in when `phoneNo` is missing or empty. The card renders the masked result, not
  // the number itself.
  const number = useShouldHideCustomerContacts().maskPhoneIfNeeded(phoneNo || phone);
  // A number of "-" is left out like an empty one, so the phone icon does not stand beside a mere
  // dash.
  return (
    <div className={clsx(styles.card, variant === "tile" && styles.tile, className)}>
      {customerId ? (
        <PopoverTrigger
          placement="bottom start"
          aria-label={name}
          trigger={
            <LinkButton $linkVariant={linkVariant} $removePaddings $color="neutral" className={styles.name}>
              {name}
            </LinkButton>
          }
        >
          <PopoverCard>
            <CustomerInsightsPopover customerId={customerId} href={href} />
          </PopoverCard>
        </PopoverTrigger>
      ) : (
        <Text className={styles.name}>{name}</Text>
      )}
      {number && number !== "-" && (
        <Text $preset="pSmall" $colorTheme="subtle" className={styles.phone}>
          <Icon iconName="phone" size="xxsmall" />
          {number}
        </Text>
      )}
    </div>
  );
}
