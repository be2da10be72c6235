// What of a visit is still to be sold, and to whom. Badges, the till and the platform ask here.
import { PAYMENT_PURPOSE } from "../contracts/payments.ts";
import type {
  Booking,
  BookingCartItem,
  BookingCustomer,
  BookingPaymentRef,
  CoveredService,
  ServiceChoice,
} from "../contracts/records/Booking.ts";
import type { Payment } from "../contracts/records/Payment.ts";

/** A booked service, and the guests of whom one has to pay for it: in a class a single one, otherwise all. */
export interface VisitPart {
  service: BookingCartItem;
  guests: BookingCustomer[];
}

/** If there are more guests than the services take persons, as in a class. Otherwise they share what is booked. */
export function eachGuestPays({ customers = [], cart }: Booking): boolean {
  const persons = cart?.items?.reduce((sum, { slotCount }) => sum + (slotCount || 1), 0);
  return Boolean(persons && customers.length > persons);
}

/** What no sale has paid for yet. A deposit alone pays for nothing of it. */
export function listOpenParts(booking: Booking): VisitPart[] {
  const sales = listSaleLinks(booking);
  const covered = sales.flatMap(({ covers = [] }) => covers).filter((one) => isThere(booking, one));
  // Whatever may pay for more parts takes one that the others leave: a guest of a class has paid for hers alone, and what was
  // sold as it was booked for no other service.
  const countChoices = ({ guestId, insteadOf }: CoveredService) => (guestId ? 0 : 2) + (insteadOf ? 1 : 0);
  const open = covered
    .toSorted((one, other) => countChoices(one) - countChoices(other))
    .reduce(takeOff, listParts(booking));
  // An older sale does not say what it covers, and counts for all that its guests have booked.
  const olderPlaces = sales.reduce((sum, { places = 1, covers }) => (covers ? sum : sum + places), 0);
  const paid = listPlaces(open).slice(0, olderPlaces);
  return open.filter(({ guests }) => !paid.includes(guests));
}

/** The sales that have paid for anybody who is there. */
export const listSaleLinks = (booking: Booking): BookingPaymentRef[] =>
  (booking.payments ?? [])
    .filter(({ purpose }) => purpose === PAYMENT_PURPOSE.GENERAL)
    .filter(({ places, covers }) => covers?.some((one) => isThere(booking, one)) ?? places !== 0);

/** Whoever has left a class has paid for none of the others, until she comes back. */
const isThere = ({ customers = [] }: Booking, { guestId }: CoveredService): boolean =>
  !guestId || customers.some((guest) => isNamed(guest, guestId));

/** Where each guest pays, each has every service once. A visit for which none was booked is to be paid as well. */
function listParts(booking: Booking): VisitPart[] {
  const { customers = [], cart } = booking;
  const services = cart?.items?.length ? cart.items : [{ id: "" }];
  const places = eachGuestPays(booking) ? customers.map((guest) => [guest]) : [customers];
  return places.flatMap((guests) => services.map((service) => ({ service, guests })));
}

/** The parts of one place have the same list of guests. */
const listPlaces = (parts: VisitPart[]) => [...new Set(parts.map(({ guests }) => guests))];

function takeOff(parts: VisitPart[], { guestId, insteadOf, ...sold }: CoveredService): VisitPart[] {
  const hers = guestId
    ? parts.filter(({ guests }) => guests.some((guest) => isNamed(guest, guestId)))
    : parts;
  const paid =
    hers.find(({ service }) => isSameChoice(service, sold)) ??
    // What she did not get of a class is her friends' once they share it.
    hers.find(({ service, guests }) => isSameChoice(service, insteadOf) && !(guestId && guests.length > 1));
  return parts.filter((part) => part !== paid);
}

export const isSameChoice = (one: Partial<ServiceChoice>, other?: Partial<ServiceChoice>): boolean =>
  one.id === other?.id && (one.variantId || undefined) === (other?.variantId || undefined);

export const isNamed = ({ customerId, phoneNo, phone }: BookingCustomer, guestId: string): boolean =>
  [customerId, phoneNo, phone].includes(guestId);

/** A guest without a record may have got one at the till, with the number that she gave. */
export const isSamePerson = (
  { customerId, phoneNo, phone }: BookingCustomer,
  customer: Pick<Payment, "customerId" | "customerPhoneNo">,
): boolean =>
  customerId
    ? customerId === customer.customerId
    : [phoneNo, phone].some((number) => number && number === customer.customerPhoneNo);
