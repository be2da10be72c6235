/*
 * Draws a booking's customer as a name card, handing the record and the optional link straight on
 * to it.
 */
import type { BookingCustomer } from "../../../../contracts/records/Booking.ts";
import { CustomerNameCard } from "../display/CustomerNameCard.tsx";

export interface BookingCustomerTileProps {
  item: BookingCustomer;
  href?: string | undefined;
}

export const BookingCustomerTile = ({ item, href }: BookingCustomerTileProps) => (
  <CustomerNameCard customer={item} href={href} />
);
