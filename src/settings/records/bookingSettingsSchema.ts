/*
 * Checks a branch's booking settings and prepares a branch for that check. toBookingSettings fills
 * in the warning option, and the schema then judges the fields one by one and the slot length
 * against its limit. Lengths arrive as ISO 8601 texts such as PT5H, so toSeconds turns them into a
 * number that can be compared.
 */
import * as z from "zod/mini";
import type { Branch } from "../../../contracts/records/Branch.ts";
import { getBypassWarningOption } from "../../appointments/records/getBypassWarningOption.ts";
import { parseDuration } from "../../core/time/durations.ts";

/**
 * 300 minutes, that is 18,000 seconds or five hours. The limit itself is still allowed.
 */
export const MAX_SLOT_RESOLUTION_SECONDS = 300 * 60;

const DAY = 86_400;
/**
 * The keys must be spelt like the units that parseDuration returns, because toSeconds looks them
 * up by name. Months and years have no fixed length, so they count as 30 and 365 days; P1M is
 * 2,592,000 seconds and far over the limit.
 */
const SECONDS = {
  years: 365 * DAY,
  months: 30 * DAY,
  weeks: 7 * DAY,
  days: DAY,
  hours: 3600,
  minutes: 60,
  seconds: 1,
};

/**
 * Loose objects let fields pass that are not named here, so other settings of the branch survive
 * the parsing. The length is checked only while custom slots are off, and its error is put on
 * slotResolution so that it belongs to that field. A missing length counts as 0 and passes.
 */
export const bookingSettingsSchema = z.looseObject({
  schedulingSettings: z
    .looseObject({
      useCustomBookingSlots: z.nullish(z.boolean()),
      slots: z.nullish(z.number().check(z.nonnegative({ error: "CannotBeNegative" }))),
      slotResolution: z.nullish(z.string()),
      slotEvaluationStrategy: z.nullish(z.enum(["optimised", "consistent"])),
      alwaysSendBookingConfirmation: z.nullish(z.enum(["alwaysSend", "neverSend", "askEachTime"])),
      bypassWarningOption: z.nullish(z.enum(["alwaysProceed", "askEachTime"])),
    })
    .check(
      z.refine(
        ({ useCustomBookingSlots, slotResolution }) =>
          useCustomBookingSlots || toSeconds(slotResolution) <= MAX_SLOT_RESOLUTION_SECONDS,
        { error: "SlotResolutionTooLong", path: ["slotResolution"] },
      ),
    ),
});

/**
 * Returns a new branch and leaves the given one as it was. The option comes after the spread so
 * that it replaces the stored one. A branch without schedulingSettings gets the object here, which
 * the schema requires.
 */
export const toBookingSettings = (branch: Branch): Branch => ({
  ...branch,
  schedulingSettings: {
    ...branch.schedulingSettings,
    bypassWarningOption: getBypassWarningOption(branch),
  },
});

/** A text that is no duration has no length. */
function toSeconds(duration: string | null | undefined): number {
  // Spreading null or undefined gives an empty object, so a parse without a result needs no case
  // of its own.
  const parts: Record<string, number | undefined> = { ...parseDuration(duration) };
  // Units that are absent add 0. PT301M gives 301 * 60 = 18,060, which is 60 seconds over the
  // limit.
  return Object.entries(SECONDS).reduce((sum, [unit, seconds]) => sum + (parts[unit] ?? 0) * seconds, 0);
}
