/*
 * Builds the plain text of a WhatsApp message about a booking from an approved template. Values
 * are gathered by name from the booking and the store, put in the order that is listed for the
 * kind of message, and set into the numbered places of the text. One that is missing or empty
 * shows as a dash.
 */
import type { Booking } from "../../contracts/records/Booking.ts";
import type { WhatsappTemplateSettings } from "../../contracts/records/WhatsappTemplateSettings.ts";
import {
  WHATSAPP_APPROVED_TEMPLATES,
  type WHATSAPP_TEMPLATE_KIND,
  WHATSAPP_TEMPLATE_NOTES,
  WHATSAPP_TEMPLATE_VALUES,
  type WhatsappTemplateValue,
} from "../../contracts/whatsappTemplates.ts";
import type { RecordStore } from "../RecordStore.ts";
import { shelfOf } from "../shelfOf.ts";
import { timeZoneOf } from "../timeZoneOf.ts";

/** The approved text, filled with the visit and with what its branch has set, and without the signs for bold words. */
export function fillMessage(store: RecordStore, booking: Booking, kind: WHATSAPP_TEMPLATE_KIND): string {
  const { businessId = "", branchId = "", cart, startTime = 0 } = booking;
  const branch = shelfOf(store, "branches").get(businessId, branchId);
  const settings = readSettings(store, businessId, branchId);
  // Without a language it is English, and any other than en gives the Chinese text and dates.
  const isEnglish = (settings.language ?? "en") === "en";
  const locale = isEnglish ? "en-MY" : "zh-CN";
  const timeZone = timeZoneOf(store, businessId);
  const start = new Date(startTime * 1000);
  const note = WHATSAPP_TEMPLATE_NOTES[kind];
  const values: Record<WhatsappTemplateValue, string | undefined> = {
    business: shelfOf(store, "businesses").get(businessId, businessId)?.name,
    date: start.toLocaleDateString(locale, { ...DATE, timeZone }),
    time: start.toLocaleTimeString(locale, { timeStyle: "short", timeZone }),
    service: cart?.items?.flatMap(({ label }) => label || []).join(", "),
    location: [branch?.name, settings.branch_link].filter(Boolean).join(" "),
    note: note && settings[note],
    contact: branch?.contacts?.phoneNo || branch?.contacts?.email,
  };
  const ordered = WHATSAPP_TEMPLATE_VALUES[kind].map((name) => values[name]);
  // Places count from one, so place 2 reads ordered[1]. The stars go last, so pairs of them within
  // a filled value vanish too.
  return WHATSAPP_APPROVED_TEMPLATES[isEnglish ? "en" : "zh_CN"][kind].body
    .replace(/\{\{(\d+)\}\}/g, (_, place: string) => ordered[Number(place) - 1] || "-")
    .replace(/\*(.*?)\*/g, "$1");
}

const DATE = { weekday: "short", day: "numeric", month: "short", year: "numeric" } as const;

/** The branch's own, or those of the whole business as long as it has none. */
function readSettings(store: RecordStore, businessId: string, branchId: string): WhatsappTemplateSettings {
  // One record is taken as a whole: a field that the branch's record lacks is not filled from that
  // of the business.
  const settings = shelfOf(store, "settings");
  return (
    settings.get(`${businessId}|${branchId}`, "WHATSAPP_T") ?? settings.get(businessId, "WHATSAPP_T") ?? {}
  );
}
