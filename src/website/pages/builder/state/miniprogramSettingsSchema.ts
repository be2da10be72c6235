import * as z from "zod/mini";
import type { BookingWebsiteAppearance } from "../../../../../contracts/records/BookingWebsiteAppearance.ts";
import type { BookingWebsiteClientSettings } from "../../../../../contracts/records/BookingWebsiteClientSettings.ts";
import { isEmailAddress } from "../../../../core/values/isEmailAddress.ts";
import { serviceTabsSchema, themeSchema } from "../../../records/appearanceSchema.ts";
import { BOOKING_SHAPE, PAYMENT_SHAPE, SOCIAL_LINK_SHAPE } from "../../../records/clientSettingsShapes.ts";

/** The builder's form: how the website looks at its root, and how it behaves in one field. */
export interface MiniprogramSettingsFormValues extends BookingWebsiteAppearance {
  websiteClientSettings: BookingWebsiteClientSettings;
  /** A picture of payment instructions that waits for the save. */
  paymentInstr?: File | undefined;
}

const hasUsableEmail = ({ p_online_channel, recipientEmail }: BookingWebsiteClientSettings) =>
  p_online_channel !== "billplz" || !recipientEmail || isEmailAddress(recipientEmail);

/** Fields that it does not name pass. */
export const MINIPROGRAM_SETTINGS_SCHEMA = z.looseObject({
  websiteClientSettings: z
    .looseObject({ ...SOCIAL_LINK_SHAPE, ...BOOKING_SHAPE, ...PAYMENT_SHAPE })
    .check(z.refine(hasUsableEmail, { error: "InvalidEmail", path: ["recipientEmail"] })),
  theme: z.optional(themeSchema),
  serviceDisplayConfig: serviceTabsSchema,
});
