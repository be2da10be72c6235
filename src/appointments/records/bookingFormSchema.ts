/*
 * Checks the values of the booking form. The shapes of the fields come first, then the rules that
 * depend on the kind of event: whatever is not a blocker needs a customer and a cart item, and a
 * personal blocker needs staff. Each issue carries the path of its field, by which the resolver
 * lets react-hook-form show it there.
 */
import { zodResolver } from "@hookform/resolvers/zod";
import type { Resolver } from "react-hook-form";
import * as z from "zod/mini";
import { BOOKING_TYPE, EVENT_TYPE } from "../../../contracts/bookings.ts";
import type { BookingFormValues, BookingSlot } from "./BookingFormValues.ts";

const EMPTY = { error: "FieldCannotBeEmpty" } as const;

// Stored records hold null as well as nothing, and no field could show that as an error.
const text = z.nullish(z.string());
const count = z.nullish(z.number());

/**
 * Loose, so that fields of a stored customer not named here survive the parse.
 */
const customer = z.looseObject({
  isGuest: z.nullish(z.boolean()),
  customerId: text,
  name: text,
  email: text,
  phoneNo: text,
});

const cartItem = z.looseObject({
  id: text,
  variantId: text,
  variantName: text,
  note: text,
  type: text,
  label: text,
  duration: text,
  colorCode: text,
  quantity: count,
  slotCount: count,
});

/**
 * The rules run in this order on one path, so the first message is the most basic one. The
 * object's own error covers a slot that is absent altogether.
 */
const slot = z.object({ startTime: count, endTime: count }, { error: "StartTimeCannotBeEmpty" }).check(
  z.refine(({ startTime }) => typeof startTime === "number", { error: "StartTimeCannotBeEmpty" }),
  z.refine(({ endTime }) => typeof endTime === "number", { error: "EndTimeCannotBeEmpty" }),
  z.refine(endsAfterStart, { error: "EndTimeMustGreaterThanStartTime" }),
);

/** Also while another field is wrong, so that all errors show at once. */
const when = () => true;

/** The messages are text keys. */
export const bookingFormSchema = z
  .looseObject({
    bookingId: z.string(EMPTY),
    customers: z.nullish(z.array(customer)),
    cart: z.nullish(z.looseObject({ items: z.nullish(z.array(cartItem)) })),
    dateStr: z.string(EMPTY).check(z.minLength(1, EMPTY)),
    slot,
    staffIds: z.nullish(z.array(z.string())),
    title: text,
    note: text,
    attendanceStatus: text,
  })
  .check(
    z.refine(({ type, customers }) => type === EVENT_TYPE.Blocker || Boolean(customers?.length), {
      ...EMPTY,
      path: ["customers"],
      when,
    }),
    z.refine(({ type, cart }) => type === EVENT_TYPE.Blocker || Boolean(cart?.items?.length), {
      ...EMPTY,
      path: ["cart", "items"],
      when,
    }),
    z.refine(
      ({ subType, staffIds }) => subType !== BOOKING_TYPE.PersonalBlocker || Boolean(staffIds?.length),
      {
        ...EMPTY,
        path: ["staffIds"],
        when,
      },
    ),
  );

/**
 * The cast sets the type by hand: a change to `BookingFormValues` is not checked against the
 * schema.
 */
export const bookingFormResolver = zodResolver(bookingFormSchema) as unknown as Resolver<BookingFormValues>;

/**
 * Equal times fail, as with 5 and 5, and a time of 0 counts as missing.
 */
function endsAfterStart({ startTime, endTime }: Partial<BookingSlot>): boolean {
  return Boolean(startTime && endTime && endTime > startTime);
}
