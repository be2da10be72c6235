import { LIST_OPERATOR } from "../../contracts/lists.ts";
import { PERMISSION_LEVEL } from "../../contracts/permissions.ts";
import type { BookingsService } from "../../contracts/services/BookingsService.ts";
import { defineService } from "../defineService.ts";
import { shelfOf } from "../shelfOf.ts";
import { answerList, type ListRules } from "./answerList.ts";
import { levelOf, requireLevel, requireMember } from "./rights.ts";

const BOOKING_LIST: ListRules = {
  newestFirst: true,
  searchIn: ["bookingId", "title", "customers[].name", "customers[].phoneNo", "customers[].email"],
  fields: { customerId: ["customerIds"] },
};

export const bookingsService = defineService<BookingsService>({
  "/b/{businessId}/branch/{branchId}/bookings": {
    post({ params: { businessId, branchId }, body, caller, store }) {
      const member = requireMember(caller, businessId);
      requireLevel(member, ["booking_all", "booking_self"], PERMISSION_LEVEL.VIEW, branchId);
      const seesOnlyOwn = levelOf(member, "booking_all", branchId) < PERMISSION_LEVEL.VIEW;
      const own = { fields: ["staffIds"], operator: LIST_OPERATOR.EQUALS, value: member.userId };
      return answerList(
        shelfOf(store, "bookings"),
        businessId,
        { ...body, branchId },
        { ...BOOKING_LIST, always: seesOnlyOwn ? [own] : [] },
      );
    },
  },
});
