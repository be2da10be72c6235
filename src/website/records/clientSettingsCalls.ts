/*
 * Reads and writes the settings document that a business keeps for one client, found by business
 * id and client id together. A write must bring every field that should survive, so callers who
 * change a few fields need to read the document first.
 */
import type { BookingWebsiteClientSettings } from "../../../contracts/records/BookingWebsiteClientSettings.ts";
import { getAuthHeaders } from "../../core/identity/getAuthHeaders.ts";
import { businessApi } from "../../core/services/serviceClients.ts";
import { takeAnswer, takeBody } from "../../core/services/takeAnswer.ts";

export const BOOKING_WEBSITE_CLIENT_ID = "bookingWebsite";

interface ClientAddress {
  businessId: string;
  clientId: string;
}

const SETTINGS = "/b/{businessId}/client/settings/{clientId}";

/** Nothing, if it was never saved. */
export const callGetClientSettings = async (
  path: ClientAddress,
): Promise<BookingWebsiteClientSettings | undefined> =>
  takeAnswer(businessApi.GET(SETTINGS, { params: { path }, headers: await getAuthHeaders() }));

/** Replaces the whole document. */
export async function callPutClientSettings({
  settings,
  ...path
}: ClientAddress & { settings: BookingWebsiteClientSettings }): Promise<BookingWebsiteClientSettings> {
  // The address is spread last, so ids inside the settings cannot differ from those in the path.
  const body = { ...settings, ...path };
  return takeBody(businessApi.PUT(SETTINGS, { params: { path }, body, headers: await getAuthHeaders() }));
}
