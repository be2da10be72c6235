/*
 * Sends requests to the business service: reading a business by id or by shortcode, changing it,
 * and checking an override token. Each request carries the headers from getAuthHeaders and is
 * handed to takeBody where the caller counts on a body, or to takeAnswer where undefined is a
 * legal result. No state is kept, and failures go through to the caller, save for one status in
 * the shortcode lookup.
 */
import type { Business } from "../../../../contracts/records/Business.ts";
import type { OverrideToken } from "../../../../contracts/records/OverrideToken.ts";
import { getAuthHeaders } from "../../identity/getAuthHeaders.ts";
import { logger } from "../../logging/logger.ts";
import { businessApi } from "../../services/serviceClients.ts";
import { ServiceRefusal, takeAnswer, takeBody } from "../../services/takeAnswer.ts";

export async function callGetBusiness(businessId: string): Promise<Business> {
  logger.debug("[api] calling callGetBusiness");
  return takeBody(
    businessApi.GET("/business/{businessId}", {
      params: { path: { businessId } },
      headers: await getAuthHeaders(),
    }),
  );
}

/** Answers nothing while the shortcode is free. */
export async function callGetBusinessByShortcode(shortcode: string): Promise<Business | undefined> {
  logger.debug("[api] calling callGetBusiness");
  try {
    // The await has to stand inside the try. With a bare return, a rejected promise would get past
    // the catch.
    return await takeAnswer(
      businessApi.GET("/b/shortcode/{shortcode}", {
        params: { path: { shortcode } },
        headers: await getAuthHeaders(),
      }),
    );
  } catch (failure) {
    // A 404 means that the shortcode is free. A 500 or a lost connection is thrown on, so that an
    // outage is not taken for a free shortcode.
    if (failure instanceof ServiceRefusal && failure.status === 404) return undefined;
    throw failure;
  }
}

/** Saved also when the answer is empty. */
export async function callUpdateBusiness(
  businessId: string,
  changes: Partial<Business>,
): Promise<Business | undefined> {
  return takeAnswer(
    businessApi.PATCH("/business/{businessId}", {
      params: { path: { businessId } },
      body: changes,
      headers: await getAuthHeaders(),
    }),
  );
}

/** The status of a token that may be used is "valid". */
export async function callValidateBusinessOverride(token: OverrideToken): Promise<{ status: string }> {
  // The id in the path is taken from the token, so path and body name the same business.
  return takeBody(
    businessApi.POST("/b/{businessId}/validateBusinessOverride", {
      params: { path: { businessId: token.businessId } },
      body: token,
      headers: await getAuthHeaders(),
    }),
  );
}
