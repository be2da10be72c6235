import { type BOOKING_STATUS, BOOKING_TYPE } from "../../../contracts/bookings.ts";
import type { Booking } from "../../../contracts/records/Booking.ts";
import { PALETTE_HEX } from "../../design-system/tokens/PALETTE.ts";

export interface EventColorContext {
  /** "staff" or "status"; anything else colours by service. */
  colorMode: string;
  getMemberColorById: (userId: string) => string | undefined;
}

const NO_COLOR = PALETTE_HEX.brandPrimary1;

const STATUS_COLORS: Record<BOOKING_STATUS, string> = {
  CONFIRMED: PALETTE_HEX.GREEN,
  CANCELLED: PALETTE_HEX.RED,
  PENDING_BILLPLZ_PAYMENT: PALETTE_HEX.YELLOW,
  PENDING_CUSTOM_PAYMENT: PALETTE_HEX.YELLOW,
};

/** One colour for each member or service, as the mode says. A booking without a sub type counts as a blocker. */
export function getEventColors(input: EventColorContext & { event: Booking }): string[] {
  const { event, colorMode, getMemberColorById } = input;
  const { subType = BOOKING_TYPE.BranchBlocker, staffIds, status, cart } = event;
  if (subType === BOOKING_TYPE.BranchBlocker || subType === BOOKING_TYPE.PersonalBlocker) {
    return [PALETTE_HEX.LIGHT_GRAY];
  }
  if (colorMode === "staff") {
    return staffIds?.length ? staffIds.map((userId) => getMemberColorById(userId) || NO_COLOR) : [NO_COLOR];
  }
  if (colorMode === "status") return [(status && STATUS_COLORS[status]) || NO_COLOR];
  return cart?.items?.map(({ colorCode }) => colorCode || NO_COLOR) ?? [];
}
