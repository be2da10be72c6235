/*
 * Serves the bookings of a business: listing, writing and reading them, the repeating ones, and
 * the slots that are free. Every handler written here turns the caller into a member first, and
 * both lists add the filters for what that member may see. The branch's list passes through
 * matchWholeIds and then answerList, which checks the filters and cuts the page.
 */
import { LIST_OPERATOR, type ListFilter } from "../../contracts/lists.ts";
import { PERMISSION_LEVEL } from "../../contracts/permissions.ts";
import type { BookingsService } from "../../contracts/services/BookingsService.ts";
import { checkSlot, listFreeSlots } from "../bookings/answerSlots.ts";
import { listVisibilityFilters, requireOnBooking } from "../bookings/bookingRights.ts";
import { REPEATS } from "../bookings/listOccupied.ts";
import { writeBooking } from "../bookings/writeBooking.ts";
import { defineService } from "../defineService.ts";
import { shelfOf } from "../shelfOf.ts";
import { answerList, type ListRules } from "./answerList.ts";
import { worksIn } from "./branchRights.ts";
import { found } from "./found.ts";
import { capacityCalls } from "./homeCalls.ts";
import { requireMember } from "./rights.ts";
import { seesInSavedCart } from "./savedCartCalls.ts";

/**
 * The keys under fields are the names that requests use, and the values are where a booking holds
 * them. The brackets in a path such as customers[].name stand for the entries of a list.
 */
const BOOKING_LIST: ListRules = {
  newestFirst: true,
  searchIn: ["bookingId", "title", "customers[].name", "customers[].phoneNo", "customers[].email"],
  fields: { customerId: ["customerIds"], customerName: ["customers[].name"], serviceId: ["cart.itemIds"] },
};

export const bookingsService = defineService<BookingsService>({
  ...capacityCalls,
  "/b/{businessId}/branch/{branchId}/bookings": {
    post({ params: { businessId, branchId }, body, caller, store }) {
      const always = listVisibilityFilters(requireMember(caller, businessId), branchId);
      // Filters that are not an array are passed on as they are, so that answerList refuses them
      // with 400 instead of map failing here.
      const filters = Array.isArray(body.filters) ? body.filters.map(matchWholeIds) : body.filters;
      // The branch of the path comes after the body and so replaces any that the body names. The
      // visibility filters were made for that same branch.
      const request = { ...body, branchId, filters };
      return answerList(shelfOf(store, "bookings"), businessId, request, { ...BOOKING_LIST, always });
    },
    put({ params: { businessId, branchId }, body, caller, store, now }) {
      const desk = { store, businessId, branchId, member: requireMember(caller, businessId), now: now() };
      return { booking: store.together(() => writeBooking(desk, body)) };
    },
  },
  "/b/{businessId}/branch/{branchId}/bookings/{bookingId}": {
    // Links do not always know the booking's branch, or whether it repeats: its id is enough.
    get({ params: { businessId, bookingId }, caller, store }) {
      const member = requireMember(caller, businessId);
      const booking = found(shelfOf(store, "bookings").get(businessId, bookingId));
      // Seeing the booking in a saved cart is enough. Only without that does the right on the
      // booking itself decide.
      if (!seesInSavedCart(store, member, booking)) requireOnBooking(member, booking, PERMISSION_LEVEL.VIEW);
      // The branch's till needs them, whatever its cashier may see of other payments.
      const linked = worksIn(store, member, booking.branchId) ? booking.payments : [];
      // An id whose payment is not in the store adds nothing, so the answer can hold fewer
      // payments than the booking names. A booking without a payments field ends as an empty list.
      const payments = linked?.flatMap(({ id }) => shelfOf(store, "payments").get(businessId, id) ?? []);
      return { booking, payments: payments ?? [] };
    },
  },
  "/recurringEvents": {
    post({ body: { businessId, branchId = "" }, caller, store }) {
      const filters = [REPEATS, ...listVisibilityFilters(requireMember(caller, businessId), branchId)];
      // Its days come from its rule alone, so the date of the record says nothing about the period.
      return { result: shelfOf(store, "bookings").list(businessId, { branchId, filters }) };
    },
  },
  "/business/{businessId}/book/slots": {
    post({ params: { businessId }, body, caller, store, now }) {
      requireMember(caller, businessId);
      // The businessId is written last, so one in the body cannot lead the search away from the
      // business that was just checked.
      return listFreeSlots(store, now(), { ...body, businessId });
    },
  },
  "/business/{businessId}/book/debug-slot-availability": {
    post({ params: { businessId }, body, caller, store, now }) {
      requireMember(caller, businessId);
      return checkSlot(store, now(), businessId, body);
    },
  },
});

/**
 * These stand below the service that needs them, which works because matchWholeIds reads them only
 * when a call comes in, after the module has loaded.
 */
const { CONTAINS, LACKS, EQUALS, DIFFERS } = LIST_OPERATOR;

/** A list of ids contains "member-1" only as a whole entry, not as a part of "member-12". */
function matchWholeIds(filter: ListFilter): ListFilter {
  // This runs before answerList has checked the filters, so an entry may still be null. It is
  // passed on untouched and refused there.
  if (!["staffIds", "serviceId"].includes(filter?.key)) return filter;
  const { operator } = filter;
  // CONTAINS becomes EQUALS and LACKS becomes DIFFERS; other operators stay. The key keeps its
  // wire name, because answerList still has to turn serviceId into cart.itemIds.
  return { ...filter, operator: operator === CONTAINS ? EQUALS : operator === LACKS ? DIFFERS : operator };
}
