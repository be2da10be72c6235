// A branch as its details page holds and checks it.
import * as z from "zod/mini";
import type { Branch, WeeklyOpeningHours } from "../../../contracts/records/Branch.ts";
import { joinAsOneValue } from "../../core/services/recordChanges.ts";
import { filledOr } from "../../design-system/forms/textRules.ts";
import { phoneRule } from "../../design-system/phone/phoneRule.ts";
import { optionalWebAddress } from "./webAddress.ts";

export interface BranchDetails extends Branch {
  branchImage?: File | undefined;
}

export const branchDetailsSchema = z.looseObject({
  name: filledOr("Branch name is required."),
  website: optionalWebAddress,
  contacts: z.looseObject({
    phoneNo: z.pipe(filledOr("Phone number is required."), phoneRule),
    addressUrl: z.pipe(
      optionalWebAddress,
      z.transform((address) => address || undefined),
    ),
  }),
});

/** Whoever changes the hours of a day wants it open, even if a colleague has closed it meanwhile. */
export const WEEK_JOIN = {
  fields: Object.fromEntries([0, 1, 2, 3, 4, 5, 6].map((weekday) => [weekday, joinAsOneValue])),
};

/** With all its lines, an address differs from the stored one only when somebody has typed in it. */
const EMPTY_ADDRESS = { address1: "", address2: "", city: "", postalCode: "", province: "", country: "" };

export const toBranchDetails = (branch: Branch): BranchDetails => ({
  ...branch,
  contacts: { ...branch.contacts, address: { ...EMPTY_ADDRESS, ...branch.contacts?.address } },
  weeklyOpeningHours: normalizeOpeningHours(branch.weeklyOpeningHours),
});

/** Drops the days without a value, and the seconds of all times. */
export function normalizeOpeningHours(hours: WeeklyOpeningHours | undefined): WeeklyOpeningHours | undefined {
  if (!hours) return undefined;
  const cut = (time: string | undefined) => time?.split(":").slice(0, 2).join(":");
  const days = Object.entries(hours).flatMap(([weekday, day]) => {
    if (!day) return [];
    const slots = day.slots?.map((slot) => ({ ...slot, start: cut(slot.start), end: cut(slot.end) }));
    return [[weekday, slots ? { ...day, slots } : day]];
  });
  return Object.fromEntries(days);
}
