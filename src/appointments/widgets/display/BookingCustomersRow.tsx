/*
 * Shows a booking's customers as tiles beside one shared customer icon.
 */
import type { Booking } from "../../../../contracts/records/Booking.ts";
import { buildCustomerDetailsLink } from "../../../core/addresses/customerLinks.ts";
import { withKeys } from "../../../core/values/withKeys.ts";
import { CustomerNameCard } from "./CustomerNameCard.tsx";
import styles from "./display.module.css";
import { MarkedRow } from "./MarkedRow.tsx";

export interface BookingCustomersRowProps {
  event: Booking;
}

export function BookingCustomersRow({ event: { customers } }: BookingCustomersRowProps) {
  // Without customers the whole row goes, so that no icon is left standing alone.
  if (!customers?.length) return null;
  // A customer without an id gets no link. The id is also what `withKeys` is given to derive the
  // React keys from.
  return (
    <MarkedRow iconName="customer">
      <div className={styles.entries}>
        {withKeys(customers, ({ customerId }) => customerId).map(([key, customer]) => (
          <CustomerNameCard
            key={key}
            variant="tile"
            customer={customer}
            href={customer.customerId && buildCustomerDetailsLink(customer.customerId)}
          />
        ))}
      </div>
    </MarkedRow>
  );
}
