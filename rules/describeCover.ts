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
import {
  eachGuestPays,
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
  if (isForLaterAlone(sale)) return { places: 0, covers: [] };
  const { customers = [], cart } = booking;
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
  const { lines, rest } = matchParts(open, sold, sale.billedServices);
  const isShared = !classGuest && customers.length > 1;
  // With a service for each, what a friend got instead stands for hers.
  const isExchange = lines.every(({ part }) => !part) && rest.length <= customers.length;
  const settled = isShared ? rest.slice(0, Number(isExchange)) : rest.filter((part) => place.includes(part));
  const isForAll = !isClass && settled.length === rest.length && listSaleLinks(booking).length === 0;

  const paid = [
    ...lines.map(({ service, part = settled.shift() }) => ({ service, part })),
    ...settled.map((part) => ({ service: undefined, part })),
  ];
  const [own, ...friends] = new Set(paid.flatMap(({ part }) => (part ? [part.guests] : [])));
  return {
    places: isForAll ? customers.length || 1 : 1 + friends.length,
    covers: paid.map(({ service, part }, at) => {
      // Of what is not booked, more than one is for friends who may still join the class.
      const isOwn = part
        ? part.guests === own
        : !paid.slice(0, at).some((other) => other.service?.id === service?.id);
      return {
        ...service,
        ...(part && !isSameChoice(part.service, service) && { insteadOf: nameChoice(part.service) }),
        ...(classGuest && isOwn && { guestId: nameGuest(classGuest) }),
      };
    }),
  };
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
  if (eachGuestPays(visit) || listSoldServices(sale).length === 0) return covers;
  return covers?.filter(({ id, insteadOf }) => !insteadOf || insteadOf.id === id);
}

/** One entry for each unit. What is kept for later sells nothing of a visit. */
export function listSoldServices({ items = [] }: Pick<Payment, "items">): ServiceChoice[] {
  return items
    .filter((item) => isService(item) && !isForLater(item))
    .flatMap(({ id = "", variantId, quantity = 1 }) =>
      Array.from({ length: Math.ceil(quantity) }, () => nameChoice({ id, variantId })),
    );
}

/** Whoever buys services for another time has not paid for this visit. */
export const isForLaterAlone = ({ items = [] }: Payment): boolean =>
  items.some(isService) && items.filter(isService).every(isForLater);

const isService = ({ classification }: PaymentItem) => classification === CATALOGUE_TYPE.SERVICE;

export const isForLater = ({ purposeId }: PaymentItem): boolean => purposeId === ITEM_PURPOSE.SAVE_FOR_LATER;

const nameChoice = ({ id, variantId }: ServiceChoice): ServiceChoice =>
  variantId ? { id, variantId } : { id };

export const nameGuest = ({ customerId, phoneNo, phone }: BookingCustomer) => customerId ?? phoneNo ?? phone;
