/*
 * Builds the service catalogue of the demo business from one compact table per kind of work. A row
 * gives name, minutes and price; the builder derives id, reference and duration from it, and the
 * kind supplies tag, colour and branches. Ids come from the position in the table, and packages,
 * discounts and till tiles refer to them. The lookup tables stand above the list because it is
 * built while the module loads.
 */
import { ALL_BRANCHES, PRICE_STRATEGY } from "../../../contracts/catalogue.ts";
import type { Service } from "../../../contracts/records/Service.ts";
import type { TagLabel } from "../../../contracts/records/Tag.ts";
import { BANGSAR, CURRENCY, DEMO_BUSINESS_ID, GURNEY, TERMINAL } from "./DEMO_BUSINESS.ts";

/** The kinds of work: tags of the catalogue, and what a member is able to do. */
export const WORK = {
  hair: { tagId: "hair", label: "Hair" },
  colour: { tagId: "colour", label: "Colour" },
  nails: { tagId: "nails", label: "Nails & brows" },
  face: { tagId: "face", label: "Face" },
  body: { tagId: "body", label: "Massage & body" },
} satisfies Record<string, TagLabel>;
/**
 * The tables below are records keyed by this type, so a new kind of work does not compile until it
 * has a look and a list of services.
 */
export type Work = keyof typeof WORK;

/**
 * Spread whole into a service, so a key added here turns up on the services of that kind.
 */
const LOOKS: Record<Work, { colorCode: string; availBranches: string[] }> = {
  hair: { colorCode: "#89CFF0", availBranches: [BANGSAR, GURNEY] },
  colour: { colorCode: "#C8A2C8", availBranches: [BANGSAR, GURNEY] },
  nails: { colorCode: "#FFB6C1", availBranches: [BANGSAR, GURNEY] },
  face: { colorCode: "#FFDAB9", availBranches: [ALL_BRANCHES] },
  body: { colorCode: "#8FBC8F", availBranches: [TERMINAL, GURNEY] },
};

/**
 * To the compiler "free" is swallowed by string; it is listed for the reader. The word is
 * therefore reserved: a message of exactly "free" would be taken for a price of nothing.
 */
type Priced = number | "free" | string | Record<string, number>;

// Name, minutes, and the price: an amount, one for each variant, "free", or words.
const SERVICES: Record<Work, [string, number, Priced][]> = {
  hair: [
    ["Ladies' haircut", 60, { "Junior stylist": 75, "Senior stylist": 98, "Creative director": 138 }],
    ["Men's haircut", 45, { "Junior stylist": 48, "Senior stylist": 65 }],
    ["Children's haircut", 30, 38],
    ["Wash & blow-dry", 45, { Short: 45, Medium: 55, Long: 68 }],
    ["Keratin smoothing", 150, { Short: 320, Medium: 420, Long: 520 }],
    ["Digital perm", 180, { Short: 288, Medium: 348, Long: 428 }],
    ["Scalp detox treatment", 60, 158],
    ["Hair spa with argan oil", 45, 118],
    ["Wedding & event styling", 90, "Price after a consultation"],
    ["Fringe trim", 15, "free"],
  ],
  colour: [
    ["Full colour", 120, { Short: 188, Medium: 238, Long: 298 }],
    ["Root touch-up", 90, 148],
    ["Highlights", 150, { "Half head": 258, "Full head": 388 }],
    ["Balayage", 210, { Medium: 488, Long: 588 }],
    ["Grey coverage", 90, 128],
    ["Toner & gloss", 45, 98],
  ],
  nails: [
    ["Classic manicure", 45, 48],
    ["Gel manicure", 75, 98],
    ["Classic pedicure", 60, 68],
    ["Gel pedicure", 90, 118],
    ["Nail art", 30, { "Two nails": 20, "All nails": 80 }],
    ["Eyebrow threading", 15, 25],
    ["Eyebrow embroidery", 150, 688],
    ["Lash extensions", 90, { Natural: 168, Volume: 228 }],
  ],
  face: [
    ["Express facial", 30, 88],
    ["Deep-cleansing facial", 75, 168],
    ["Hydrating facial", 75, 188],
    ["Anti-ageing facial", 90, 268],
    ["Eye treatment", 30, 78],
    ["Skin consultation", 15, "free"],
  ],
  body: [
    ["Traditional Malay massage", 60, { "60 minutes": 138, "90 minutes": 188 }],
    ["Aromatherapy massage", 60, { "60 minutes": 158, "90 minutes": 218 }],
    ["Foot reflexology", 45, 78],
    ["Head, neck & shoulders", 30, 68],
    ["Jet-lag recovery", 75, 198],
    ["Hot stone massage", 90, 248],
    ["Body scrub", 45, 128],
    ["Herbal compress", 60, 168],
    ["Back massage for two", 60, 268],
    ["Shower & refresh", 30, 38],
  ],
};

/**
 * Append new rows at the end of their kind. One inserted above the hair spa would make it hair-9,
 * and hair-8 in packages and offers would mean another service. The cast is needed because
 * Object.entries widens the keys to string.
 */
export const DEMO_SERVICES: Service[] = Object.entries(SERVICES).flatMap(([work, rows]) =>
  rows.map(([name, minutes, price], index) => describeService(work as Work, index, name, minutes, price)),
);

/**
 * For the hair spa, index 7 and 45 minutes give hair-8, HA08 and PT45M. The reference uses the
 * first two letters of the kind, so a new kind needs a different pair to keep references unique. A
 * name ending in "for two" books two slots, and free services are hidden online.
 */
function describeService(work: Work, index: number, name: string, minutes: number, price: Priced): Service {
  return {
    serviceId: `${work}-${index + 1}`,
    businessId: DEMO_BUSINESS_ID,
    status: "active",
    name,
    reference: `${work.slice(0, 2).toUpperCase()}${String(index + 1).padStart(2, "0")}`,
    description: `<p>${name}, ${minutes} minutes.</p>`,
    duration: `PT${minutes}M`,
    slotsPerBooking: name.endsWith("for two") ? 2 : 1,
    visibleOnline: price !== "free",
    ...describePrice(`${work}-${index + 1}`, price),
    tags: [WORK[work].tagId],
    tagsFull: [WORK[work]],
    ...LOOKS[work],
    dependsOnBranch: true,
    discountType: "percentage",
    discount: 0,
    discountValue: 0,
  };
}

/**
 * The shape of the price picks the strategy. Fixed and free services get a single price, while
 * worded and varied ones leave it out, so callers have to expect none.
 */
function describePrice(id: string, price: Priced): Partial<Service> {
  // Has to come before the string test, which would otherwise turn it into a message.
  if (price === "free")
    return { priceStrategy: PRICE_STRATEGY.free, price: { amount: 0, currency: CURRENCY } };
  // No amount is set; the customer reads the words instead.
  if (typeof price === "string") return { priceStrategy: PRICE_STRATEGY.custom, customMessage: price };
  if (typeof price === "number") {
    return { priceStrategy: PRICE_STRATEGY.fixed, price: { amount: price, currency: CURRENCY } };
  }
  // Variant ids extend the service id by position: the senior stylist's haircut is hair-1-2.
  // Reordering the variants therefore changes what an id stands for.
  const variants = Object.entries(price).map(([name, amount], index) => ({
    id: `${id}-${index + 1}`,
    name,
    price: { amount, currency: CURRENCY },
  }));
  return { priceStrategy: PRICE_STRATEGY.varied, variants };
}
