// The two texts that customers agree to. Each has a page of the settings and a dialog of the builder.
import * as z from "zod/mini";
import { LONG_TEXT_PURPOSE } from "../../../contracts/records/LongText.ts";

export const BOOKING_POLICY = {
  policy: LONG_TEXT_PURPOSE.orvellaClientBookingPolicy,
  i18nTitle: "BookingPolicy",
  i18nDescription: "BookingPolicyDesc",
} as const;

export const DATA_PRIVACY = {
  policy: LONG_TEXT_PURPOSE.orvellaClientPrivacyNotice,
  i18nTitle: "DataPrivacyNotice",
  i18nDescription: "DataPrivacyDesc",
} as const;

export type Policy = typeof BOOKING_POLICY | typeof DATA_PRIVACY;

export const policySchema = z.looseObject({ text: z.optional(z.string()) });
