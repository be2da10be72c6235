/*
 * Reads, replaces and trims the fields that a business has defined for its customers. Each call
 * waits for the authorization headers first, so a failure there rejects it before any request is
 * sent. Replacing takes the complete list: a field left out of it is dropped, so callers add to
 * what they have read.
 */
import type {
  CustomAttributeDefinition,
  CustomerAttributeConfig,
} from "../../../contracts/records/CustomAttributeDefinition.ts";
import { getAuthHeaders } from "../../core/identity/getAuthHeaders.ts";
import { promotionsApi } from "../../core/services/serviceClients.ts";
import { takeAnswer, takeBody } from "../../core/services/takeAnswer.ts";

export const callGetCustomerAttributeConfig = async (businessId: string): Promise<CustomerAttributeConfig> =>
  takeAnswer(
    promotionsApi.GET("/business/{businessId}/customer-attribute-config", {
      params: { path: { businessId } },
      headers: await getAuthHeaders(),
    }),
  );

/** Replaces the whole list. */
export const callPutCustomerAttributeConfig = async (
  businessId: string,
  customerAttributesConfig: CustomAttributeDefinition[],
): Promise<CustomerAttributeConfig> =>
  takeBody(
    promotionsApi.PUT("/business/{businessId}/customer-attribute-config", {
      params: { path: { businessId } },
      body: { customerAttributesConfig },
      headers: await getAuthHeaders(),
    }),
  );

/**
 * Removes one field by its id and answers nothing; a refusal still reaches the caller, because the
 * answer is awaited.
 */
export async function callDeleteCustomerAttribute(businessId: string, attributeId: string): Promise<void> {
  await takeAnswer(
    promotionsApi.DELETE("/business/{businessId}/customer-attributes/{attributeId}", {
      params: { path: { businessId, attributeId } },
      headers: await getAuthHeaders(),
    }),
  );
}
