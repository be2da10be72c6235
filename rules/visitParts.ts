// What of a visit is still to be sold, and to whom. Badges, the till and the platform ask here.
import { CATALOGUE_TYPE } from "../contracts/catalogue.ts";
import { ITEM_PURPOSE, PAYMENT_PURPOSE } from "../contracts/payments.ts";
import type {
  Booking,
  BookingCartItem,
  BookingCustomer,
  BookingPaymentRef,
  CoveredService,
} from "../contracts/records/Booking.ts";
import type { Payment, PaymentItem } from "../contracts/records/Payment.ts";

/** A booked service, and the guests of whom one has to pay for it. */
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
  const covered = (booking.payments ?? [])
    .filter(({ purpose }) => purpose === PAYMENT_PURPOSE.GENERAL)
    .flatMap((sale) => listCovered(booking, sale));
  // Whoever paid for a friend, or without a name, most likely did so for those who stand first.
  const ownFirst = covered.toSorted((one, other) => Number(!one.guestId) - Number(!other.guestId));
  const open = ownFirst.reduce(takeOff, listParts(booking));
  return open.length > covered.filter(({ id }) => id === ANY_PART).length ? open : [];
}

/** A friend got something else. In place of which part shows once the others have paid theirs. */
const ANY_PART = "";

/** Where each guest pays, each has every service once. */
function listParts(booking: Booking): VisitPart[] {
  const { customers = [] } = booking;
  const payers = eachGuestPays(booking) ? customers.map((guest) => [guest]) : [customers];
  return payers.flatMap((guests) => listServices(booking).map((service) => ({ service, guests })));
}

/** A visit for which no service was booked is to be paid as well. */
const listServices = ({ cart }: Booking): BookingCartItem[] =>
  cart?.items?.length ? cart.items : [{ id: "" }];

const listCovered = (booking: Booking, { places = 1, covers }: BookingPaymentRef): CoveredService[] =>
  covers ?? Array.from({ length: places }, () => listServices(booking)).flat();

function takeOff(parts: VisitPart[], covered: CoveredService): VisitPart[] {
  const { guestId } = covered;
  const paid = parts.find(
    ({ service, guests }) =>
      isSameService(service, covered) &&
      (!guestId ||
        guests.some(({ customerId, phoneNo, phone }) => [customerId, phoneNo, phone].includes(guestId))),
  );
  return parts.filter((part) => part !== paid);
}

const isSameService = (one: CoveredService, other: CoveredService): boolean =>
  one.id === other.id && (one.variantId || undefined) === (other.variantId || undefined);

type Cover = Pick<BookingPaymentRef, "places" | "covers">;

/** What the link of a new sale keeps. Whatever is booked later has not been paid. */
export function describeCover(booking: Booking, sale: Payment): Cover {
  const { customers = [] } = booking;
  const namesServices = sale.items?.some(({ classification }) => classification === CATALOGUE_TYPE.SERVICE);
  const sold = listSoldServices(sale);
  if (namesServices && sold.length === 0) return { places: 0, covers: [] };
  if (eachGuestPays(booking) || sale.isGuestsOwn) return coverPlaces(booking, sale);
  if (!namesServices) return { places: customers.length || 1 };
  const open = listOpenParts(booking);
  // What a single guest did not get, or got otherwise, is settled at the till.
  const left = customers.length > 1 ? leaveToFriends(open, sold) : [];
  const paid = open.filter((part) => !left.includes(part));
  const exchanged = sold.reduce(takeOff, paid).map(({ service }) => nameService(service));
  const isOther = left.length > 0 && paid.length === 0;
  return {
    places: left.length > 0 ? 1 : customers.length || 1,
    covers: [...sold, ...(isOther ? sold.map(() => ({ id: ANY_PART })) : exchanged)],
  };
}

/** A guest of a class pays her own place, and a friend's too if she takes the service more than once. */
function coverPlaces(booking: Booking, sale: Payment): Cover {
  const sold = listSoldServices(sale);
  const services = listServices(booking).map(nameService);
  const count = (list: CoveredService[], serviceId: string) =>
    list.filter(({ id }) => id === serviceId).length;
  const places = Math.max(1, ...services.map(({ id }) => Math.floor(count(sold, id) / count(services, id))));
  const guestId = findOwnPlace(booking, sale);
  const own = services.map((service) => ({ ...service, guestId }));
  return { places, covers: [...own, ...Array.from({ length: places - 1 }, () => services).flat()] };
}

/** Undefined if a stranger pays, or a guest who has paid for herself before: it is somebody else's place. */
function findOwnPlace(booking: Booking, sale: Payment): string | undefined {
  const isPayer = (guest: BookingCustomer) => isSamePerson(guest, sale);
  // She has left while her bill was open.
  if (sale.isGuestsOwn && !booking.customers?.some(isPayer)) return sale.customerId;
  const guest = listOpenParts(booking)
    .flatMap(({ guests }) => guests)
    .find(isPayer);
  return guest?.customerId ?? guest?.phoneNo ?? guest?.phone;
}

/** Friends pay one after the other, each what she got. It may be another variant than the one that was booked. */
function leaveToFriends(open: VisitPart[], sold: CoveredService[]): VisitPart[] {
  return sold.reduce((parts, service) => {
    const same = parts.filter((part) => part.service.id === service.id);
    const paid = same.find((part) => isSameService(part.service, service)) ?? same[0];
    return parts.filter((part) => part !== paid);
  }, open);
}

/** One entry for each unit. What is kept for later sells nothing of a visit. */
export const listSoldServices = ({ items = [] }: Pick<Payment, "items">): CoveredService[] =>
  items
    .filter((item) => item.classification === CATALOGUE_TYPE.SERVICE && !isForLater(item))
    .flatMap(({ id = "", variantId, quantity = 1 }) =>
      Array.from({ length: quantity }, () => nameService({ id, variantId })),
    );

export const isForLater = ({ purposeId }: PaymentItem): boolean => purposeId === ITEM_PURPOSE.SAVE_FOR_LATER;

const nameService = ({ id, variantId }: CoveredService): CoveredService => ({
  id,
  ...(variantId && { variantId }),
});

/** A guest without a record may have got one at the till, with the number that she gave. */
export const isSamePerson = (
  { customerId, phoneNo, phone }: BookingCustomer,
  customer: Pick<Payment, "customerId" | "customerPhoneNo">,
): boolean =>
  customerId
    ? customerId === customer.customerId
    : [phoneNo, phone].some((number) => number && number === customer.customerPhoneNo);
