// The demo's booking site as its owner has finished it, in documents of an older version.
import type { BookingWebsiteAppearance } from "../../../../contracts/records/BookingWebsiteAppearance.ts";
import type { BookingWebsiteClientSettings } from "../../../../contracts/records/BookingWebsiteClientSettings.ts";
import type { LandingPageWidget } from "../../../../contracts/records/LandingPageWidget.ts";
import type { LONG_TEXT_PURPOSE } from "../../../../contracts/records/LongText.ts";
import { WEBSITE_THEME_DEFAULTS } from "../../../../contracts/records/WebsiteTheme.ts";
import { dateOf } from "../../localTime.ts";
import { BANGSAR, GURNEY } from "../DEMO_BUSINESS.ts";
import { DEMO_SERVICES } from "../DEMO_SERVICES.ts";

/**
 * The theme gives this to headings and to all four button states, so a disabled button has the
 * same background as an active one.
 */
const PLUM = "#751457";

/** The flags are from before the booking form had a list of fields, and no page knows the waiting list. */
export const DEMO_CLIENT_SETTINGS: BookingWebsiteClientSettings & { waiting_list: string } = {
  bf_cPhone: true,
  bf_cPhoneRequired: true,
  bf_cName: true,
  waiting_list: "weekends",
  multi_service: true,
  cancel_duration: "P1D",
  default_countryCode: "MY",
  bs_branch: true,
  bs_service: true,
  bs_member: true,
  msg_promotion: "<p><strong>Weekday mornings:</strong> 10% off every toner & gloss before noon.</p>",
  msg_confirmed: "<p>Terima kasih! We look forward to seeing you.</p>",
  ext_instagram: "https://www.instagram.com/serimelati.example",
  ext_facebook: "https://www.facebook.com/serimelati.example",
  p_cash: true,
  p_online_deposit: true,
  p_online_deposit_value_type: "percentage",
  p_online_deposit_perc: 20,
  p_online_deposit_amt: 30,
  p_online_full: true,
  p_upfront_disc: 5,
  p_tax_perc: 8,
  p_other_charges: [
    { id: "hygiene", name: "Hygiene kit", valueType: "amount", amount: 3, percentage: 0 },
    { id: "festive", name: "Festive season", valueType: "percentage", amount: 0, percentage: 10 },
  ],
  p_online_channel: "custom",
  p_custom_paym_instr:
    "<p>Please transfer to <strong>Seri Melati Sdn. Bhd.</strong> and send us the slip by WhatsApp.</p>",
};

/**
 * Typed by purpose, so that adding a purpose to the contract fails to compile until a text is
 * written for it. The texts are HTML.
 */
export const DEMO_POLICIES: Record<LONG_TEXT_PURPOSE, string> = {
  orvellaClientBookingPolicy:
    "<h1>Booking policy</h1><ul><li><p>We hold your chair for 15 minutes.</p></li><li><p>Deposits are returned if you cancel a day ahead.</p></li><li><p>Please tell us about allergies before colour treatments.</p></li></ul>",
  orvellaClientPrivacyNotice:
    "<h1>Your data</h1><p>We keep your name, phone number and visits to prepare your appointments. We do not sell them. Ask any of us to see or delete them.</p>",
};

/**
 * Tab names with the ids of their services. Tabs and services appear in the order written here. An
 * id that DEMO_SERVICES lacks does not fail: the id itself is then used as the name.
 */
const TABS: Record<string, string[]> = {
  "Hair & colour": ["hair-1", "hair-2", "hair-4", "hair-8", "colour-1", "colour-4"],
  "Nails & brows": ["nails-1", "nails-2", "nails-3", "nails-6"],
  "Face & body": ["face-2", "face-3", "body-1", "body-3"],
};

interface DemoPictures {
  carousel: string[];
  /**
   * The position decides the use: the first list goes to the "bridal" gallery, the second to
   * "colours".
   */
  galleries: [string[], string[]];
}

/** `today` as a day since 1970, `now` as an ISO 8601 text. */
export function describeAppearance(
  today: number,
  now: string,
  pictures: DemoPictures,
): BookingWebsiteAppearance {
  // The default theme is spread first so that the colours and the radius after it win. The closure
  // is counted from `today`, 20 to 23 days on, so it still lies ahead at the time of seeding. The
  // memberIntro at this level has no members; the three people stand in the widget of that name.
  return {
    version: 2,
    theme: {
      ...WEBSITE_THEME_DEFAULTS,
      colorPrimary: PLUM,
      colorTextHeadingDefault: PLUM,
      colorTextBody: "#3B2A33",
      colorBackgroundButtonPrimaryDefault: PLUM,
      colorBackgroundButtonPrimaryActive: PLUM,
      colorBackgroundButtonPrimaryHover: PLUM,
      colorBackgroundButtonPrimaryDisabled: PLUM,
      borderRadiusButton: "20px",
    },
    serviceDisplayConfig: Object.entries(TABS).map(([tabName, serviceIds]) => ({
      tabName,
      serviceIds,
      services: serviceIds.map((serviceId) => ({
        serviceId,
        name: DEMO_SERVICES.find((service) => service.serviceId === serviceId)?.name ?? serviceId,
      })),
    })),
    landingPageWidgets: describeWidgets(now, pictures),
    memberIntro: { enabled: true, members: [] },
    shopClosureDate: { start: toParts(today + 20), end: toParts(today + 23) },
    shopClosureReason: "Renovation of the colour bar",
    highlightsTitle: "highlights",
  };
}

/**
 * Splits the date text, so "2026-07-05" gives year 2026, month 7 and day 5. The month counts from
 * 1, unlike that of a JavaScript Date. Number ignores the index that map passes as a second
 * argument; parseInt would take it for a radix.
 */
function toParts(day: number) {
  const [year, month, dayOfMonth] = dateOf(day).split("-").map(Number);
  return { year, month, day: dayOfMonth };
}

function describeWidgets(now: string, { carousel, galleries }: DemoPictures): LandingPageWidget[] {
  // Spread into several widgets below. The spread is shallow, so they share this one branchIds
  // array, and pushing to it through one widget would change the others.
  const everywhere = { applyToAllBranches: true, branchIds: [] };
  // A missing gallery becomes an empty list, which leaves its widget without pictures and its
  // cover undefined.
  const [bridal = [], colours = []] = galleries;
  return [
    { type: "carousel", data: { imageUrls: carousel, updatedAt: now } },
    {
      type: "about-us",
      data: { ...everywhere, content: "<p>Three generations of hairdressers, and tea for everybody.</p>" },
    },
    { type: "opening-hours", data: { ...everywhere, enabled: true } },
    { type: "contact-us", data: { ...everywhere, showGoogleMap: true } },
    {
      type: "promotional-section",
      data: {
        ...everywhere,
        isActive: true,
        promotionalItems: [
          { serviceId: "colour-6", discountReason: "Midweek shine", displayOrder: 0 },
          { serviceId: "nails-4", discountReason: "Sandal season", displayOrder: 1 },
        ],
      },
    },
    {
      type: "memberIntro",
      data: {
        enabled: true,
        showTeamIntroButton: true,
        members: [
          describeMember("weiling", "Salon manager", "Cuts that grow out well."),
          describeMember("hafiz", "Stylist", "Fades, beards and first haircuts."),
          describeMember("kavitha", "Colourist", "Balayage and grey blending."),
        ].map((member, displayOrder) => ({ ...member, displayOrder })),
      },
    },
    describeGallery("bridal", { title: "Wedding mornings", imageUrls: bridal, updatedAt: now }),
    describeGallery("colours", {
      title: "Colour of the month",
      imageUrls: colours,
      updatedAt: now,
      applyToAllBranches: false,
      branchIds: [BANGSAR, GURNEY],
    }),
  ];
}

/**
 * Leaves out displayOrder, which the caller adds from the position in its list: 0, 1 and 2.
 */
const describeMember = (id: string, role: string, description: string) => ({
  id,
  role,
  description,
  visible: true,
  imageUrl: "",
});

/**
 * The given gallery is spread last, so it overrides the defaults: "bridal" keeps
 * applyToAllBranches as true, while "colours" sets it to false and names two branches. A key
 * passed as undefined would also replace its default. The cover is the first picture, and
 * createdAt takes the time of the update, so a new gallery shows one time for both.
 */
const describeGallery = (
  galleryId: string,
  gallery: LandingPageWidget<"gallery">["data"],
): LandingPageWidget<"gallery"> => ({
  type: "gallery",
  data: {
    galleryId,
    isActive: true,
    applyToAllBranches: true,
    branchIds: [],
    description: "",
    createdAt: gallery.updatedAt,
    coverImageId: gallery.imageUrls?.[0],
    ...gallery,
  },
});
