import * as z from "zod/mini";
import type { BookingWebsiteAppearance } from "../../../../../contracts/records/BookingWebsiteAppearance.ts";
import type { BookingWebsiteClientSettings } from "../../../../../contracts/records/BookingWebsiteClientSettings.ts";
import type { LandingPageWidget } from "../../../../../contracts/records/LandingPageWidget.ts";
import { isEmailAddress } from "../../../../../rules/isEmailAddress.ts";
import { isUnreadablePhoneNo } from "../../../../design-system/phone/phoneRule.ts";
import { serviceTabsSchema, themeSchema } from "../../../records/appearanceSchema.ts";
import {
  BOOKING_SHAPE,
  PAYMENT_SHAPE,
  runsScript,
  SOCIAL_LINK_SHAPE,
} from "../../../records/clientSettingsShapes.ts";

/** The builder's form: how the website looks at its root, and how it behaves in one field. */
export interface MiniprogramSettingsFormValues extends BookingWebsiteAppearance {
  websiteClientSettings: BookingWebsiteClientSettings;
  /** A picture of payment instructions that waits for the save. */
  paymentInstr?: File | undefined;
}

/** Its account is checked and stored only then: otherwise it is nowhere on the screen. */
export const isGatewayUsed = ({ p_online_channel }: BookingWebsiteClientSettings) =>
  p_online_channel === "billplz";

const hasUsableEmail = (settings: BookingWebsiteClientSettings) =>
  !isGatewayUsed(settings) || !settings.recipientEmail || isEmailAddress(settings.recipientEmail);

const hasUsablePhoneNo = (settings: BookingWebsiteClientSettings) =>
  !isGatewayUsed(settings) || !isUnreadablePhoneNo(settings.recipientPhoneNo);

const hasSafeLinks = ({ type, data }: LandingPageWidget) =>
  type !== "links" || !data.links?.some(({ url }) => runsScript(url));

/** Fields that it does not name pass. */
export const MINIPROGRAM_SETTINGS_SCHEMA = z.looseObject({
  websiteClientSettings: z
    .looseObject({ ...SOCIAL_LINK_SHAPE, ...BOOKING_SHAPE, ...PAYMENT_SHAPE })
    .check(
      z.refine(hasUsableEmail, { error: "InvalidEmail", path: ["recipientEmail"] }),
      z.refine(hasUsablePhoneNo, { error: "NotAPhoneNumber", path: ["recipientPhoneNo"] }),
    ),
  theme: z.optional(themeSchema),
  serviceDisplayConfig: serviceTabsSchema,
  landingPageWidgets: z.array(
    z.custom<LandingPageWidget>((widget) => hasSafeLinks(widget as LandingPageWidget), "FieldInvalidValue"),
  ),
});
