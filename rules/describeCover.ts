// What a sale pays for of its visit. The visit's link to the payment keeps it, whatever is booked later.
import { CATALOGUE_TYPE } from "../contracts/catalogue.ts";
import { ITEM_PURPOSE } from "../contracts/payments.ts";
import type {
  Booking,
  BookingCustomer,
  BookingPaymentRef,
  CoveredService,
  ServiceChoice,
} from "../contracts/records/Booking.ts";
import type { Payment, PaymentItem } from "../contracts/records/Payment.ts";
import { isKeptForCustomer } from "./saleItems.ts";
import {
  eachGuestPays,
  isNamed,
  isSameChoice,
  isSamePerson,
  listOpenParts,
  listSaleLinks,
  type VisitPart,
} from "./visitParts.ts";

type Cover = Pick<BookingPaymentRef, "places" | "covers">;

/**
 * Whoever has a place of her own settles all that is booked for it, also what she leaves out or exchanges. Friends who share
 * a visit pay one after the other, each what she got.
 */
export function describeCover(booking: Booking, sale: Payment): Cover {
  const { customers = [], cart } = booking;
  if (cart?.items?.length && isForLaterAlone(sale)) return { places: 0, covers: [] };
  const isClass = sale.isGuestsOwn || eachGuestPays(booking);
  const index = customers.findIndex((guest) => isSamePerson(guest, sale));
  // She may have left the class while her bill was open.
  const classGuest = isClass && (customers[index] ?? (sale.isGuestsOwn && { customerId: sale.customerId }));
  // Friends are mostly booked in the order of their services.
  const isHers = ({ service, guests }: VisitPart) =>
    classGuest ? guests.includes(classGuest) : service === cart?.items?.[index];
  const open = listOpenParts(booking).toSorted((one, other) => Number(isHers(other)) - Number(isHers(one)));
  const place = classGuest ? open.filter(isHers) : open.filter(({ guests }) => guests === open[0]?.guests);

  // What was paid online names nothing.
  const sold = sale.items?.length ? listSoldServices(sale) : place.map(({ service }) => nameChoice(service));
  const { lines, rest: unsold } = matchParts(open, sold, sale.billedServices);
  // A gift stands for no other service than its own.
  const { lines: gifts, rest } = matchParts(unsold, listGifts(sale));
  // What is left out while somebody else pays, the guest may pay herself, unless it is kept for later. One without a record
  // may be the payer.
  const isForOther =
    index < 0 && Boolean(sale.customerId && customers[0]?.customerId) && !sale.items?.some(isForLater);
  const isShared = !classGuest && (customers.length > 1 || isForOther);
  const exchanged = lines.filter(({ part }) => !part).length;
  // With a service for each, what a friend got instead stands for hers.
  const isFriendsExchange = exchanged === lines.length && rest.length <= customers.length;
  const settled = isShared
    ? rest.slice(0, customers.length > 1 ? Number(isFriendsExchange) : exchanged)
    : rest.filter((part) => place.includes(part) && !holdsInPass(sale, part.service));
  const isForAll = !isClass && settled.length === rest.length && listSaleLinks(booking).length === 0;

  const billed = [
    ...lines.map(({ service, part = settled.shift() }) => ({ service, part })),
    ...settled.map((part) => ({ service: undefined, part })),
  ];
  // A gift may be booked only later. Beside goods alone, it may as well be one of them.
  const paid = [...billed, ...gifts.filter(({ part }) => part || billed.length > 0)];
  const places = new Set(paid.flatMap(({ part }) => (part ? [part.guests] : []))).size;
  const covers = paid.map(({ service, part }) => ({
    ...service,
    ...(part && !isSameChoice(part.service, service) && { insteadOf: nameChoice(part.service) }),
  }));
  return {
    places: (isForAll ? customers.length : places) || 1,
    covers: classGuest ? markOwn(booking, classGuest, covers) : covers,
  };
}

/** Of each service, a guest of a class pays first for as many as she has booked. What she pays beyond them is for friends. */
export function markOwn(visit: Booking, guest: BookingCustomer, covers: CoveredService[]): CoveredService[] {
  const own = listSaleLinks(visit)
    .flatMap((link) => link.covers ?? [])
    .filter(({ id, guestId }) => id && guestId && isNamed(guest, guestId));
  return covers.map((one) => {
    const choice = one.insteadOf ?? one;
    const booked = visit.cart?.items?.filter((service) => isSameChoice(service, choice)).length || 1;
    const paid = own.filter((other) => isSameChoice(other.insteadOf ?? other, choice)).length;
    // What she leaves out is none of her friends'.
    if (one.id && paid >= booked) return one;
    own.push(one);
    return { ...one, guestId: guest.customerId ?? guest.phoneNo ?? guest.phone };
  });
}

/**
 * For each service that was sold, the part that it was booked as, and what was left out. The till may have chosen another
 * variant, but neither changed nor left out what was booked while the bill was open.
 */
function matchParts(open: VisitPart[], sold: ServiceChoice[], billed: ServiceChoice[] = []) {
  const wasOnBill = ({ service }: VisitPart) =>
    billed.length === 0 || billed.some((one) => isSameChoice(one, service));
  const rest = [...open];
  const lines = sold.map((service) => {
    const same = rest.filter((part) => part.service.id === service.id);
    const part = same.find((one) => isSameChoice(one.service, service)) ?? same.find(wasOnBill);
    if (part) rest.splice(rest.indexOf(part), 1);
    return { service, part };
  });
  return { lines, rest: rest.filter(wasOnBill) };
}

/** The visit with what its older sales have paid for, whose links don't say it: no more than they name. */
export function recallCovers(booking: Booking, payments: readonly Payment[]): Booking {
  const links: BookingPaymentRef[] = [];
  const visit = { ...booking, payments: links };
  for (const link of booking.payments ?? []) {
    const sale = payments.find(({ paymentId }) => paymentId === link.id);
    links.push(
      link.covers || link.places === 0 || !sale ? link : { ...link, covers: recallCover(visit, sale) },
    );
  }
  return visit;
}

function recallCover(visit: Booking, sale: Payment): CoveredService[] | undefined {
  const { covers } = describeCover(visit, sale);
  const namesBooked = visit.cart?.items?.length && listSoldServices(sale).length > 0;
  if (eachGuestPays(visit) || !namesBooked) return covers;
  return covers?.filter(({ id, insteadOf }) => !insteadOf || insteadOf.id === id);
}

/** What is kept for later sells nothing of a visit. */
export const listSoldServices = ({ items = [] }: Pick<Payment, "items">): ServiceChoice[] =>
  listUnits(items.filter((item) => isService(item) && !isForLater(item)));

/** They don't say what they are. Goods have other ids than what is booked. */
const listGifts = ({ items = [] }: Payment): ServiceChoice[] =>
  listUnits(items.filter(({ isAutoAddedComplimentaryItem }) => isAutoAddedComplimentaryItem));

const listUnits = (items: PaymentItem[]): ServiceChoice[] =>
  items.flatMap(({ id = "", variantId, quantity = 1 }) =>
    Array.from({ length: Math.ceil(quantity) }, () => nameChoice({ id, variantId })),
  );

/** Whoever buys services or a pass for another time has paid for none that is booked. */
export const isForLaterAlone = (sale: Pick<Payment, "items">): boolean =>
  Boolean(sale.items?.some(isKeptForCustomer)) && listSoldServices(sale).length === 0;

/** Whoever buys a pass in place of one of her services has still to redeem it. What is kept for later is paid. */
const holdsInPass = ({ items = [] }: Payment, { id }: ServiceChoice) =>
  !items.some((item) => item.id === id && isForLater(item)) &&
  items.some(({ orvellaPackage }) =>
    orvellaPackage?.items?.some((held) => held.type === CATALOGUE_TYPE.SERVICE && held.id === id),
  );

const isService = ({ classification }: PaymentItem) => classification === CATALOGUE_TYPE.SERVICE;

export const isForLater = ({ purposeId }: PaymentItem): boolean => purposeId === ITEM_PURPOSE.SAVE_FOR_LATER;

const nameChoice = ({ id, variantId }: ServiceChoice): ServiceChoice =>
  variantId ? { id, variantId } : { id };
