import type {
  BookingAttributesConfig,
  CustomAttributeDefinition,
} from "../../../contracts/records/CustomAttributeDefinition.ts";
import { getAuthHeaders } from "../../core/identity/getAuthHeaders.ts";
import { promotionsApi } from "../../core/services/serviceClients.ts";
import { takeAnswer, takeBody } from "../../core/services/takeAnswer.ts";

const CONFIG = "/business/{businessId}/booking-attribute-config";

export const callGetBookingAttributeConfig = async (businessId: string): Promise<BookingAttributesConfig> =>
  takeBody(promotionsApi.GET(CONFIG, { params: { path: { businessId } }, headers: await getAuthHeaders() }));

/** Replaces the whole list. */
export async function callPutBookingAttributeConfig(
  businessId: string,
  bookingAttributesConfig: CustomAttributeDefinition[],
): Promise<BookingAttributesConfig> {
  const call = { params: { path: { businessId } }, headers: await getAuthHeaders() };
  return takeBody(promotionsApi.PUT(CONFIG, { ...call, body: { bookingAttributesConfig } }));
}

export async function callDeleteBookingAttribute(businessId: string, attributeId: string): Promise<void> {
  const call = { params: { path: { businessId, attributeId } }, headers: await getAuthHeaders() };
  await takeAnswer(promotionsApi.DELETE("/business/{businessId}/booking-attributes/{attributeId}", call));
}
