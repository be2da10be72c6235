/*
 * Lists, saves and deletes the packages of a business through the catalogue service. Each call
 * waits for the sign-in headers before it is sent, and a failure reaches the caller as a rejected
 * promise.
 */
import type { ListRequest } from "../../../contracts/lists.ts";
import type { CataloguePackage } from "../../../contracts/records/CataloguePackage.ts";
import { getAuthHeaders } from "../../core/identity/getAuthHeaders.ts";
import { catalogueApi } from "../../core/services/serviceClients.ts";
import { takeAnswer, takeBody } from "../../core/services/takeAnswer.ts";

/**
 * Sends the caller's pagination on as it is and reads a single answer, so going through further
 * pages is up to the caller. The result may be absent.
 */
export const listPackages = async (
  request: Pick<ListRequest, "businessId" | "pagination" | "filters">,
): Promise<{ result?: CataloguePackage[] }> =>
  takeBody(
    catalogueApi.POST("/b/{businessId}/packages", {
      params: { path: { businessId: request.businessId } },
      body: request,
      headers: await getAuthHeaders(),
    }),
  );

/**
 * The path names only the business; which package is meant follows from the packageId in the body,
 * where "create" stands for a new one.
 */
export const upsertPackage = async ({
  businessId,
  orvellaPackage,
}: {
  businessId: string;
  orvellaPackage: CataloguePackage;
}): Promise<CataloguePackage> =>
  takeBody(
    catalogueApi.PUT("/b/{businessId}/packages", {
      params: { path: { businessId } },
      body: orvellaPackage,
      headers: await getAuthHeaders(),
    }),
  );

/**
 * The argument serves as the path parameters unchanged, so its field names must match the
 * placeholders in the path.
 */
export const deletePackage = async (path: { businessId: string; packageId: string }): Promise<unknown> =>
  takeAnswer(
    catalogueApi.DELETE("/b/{businessId}/packages/{packageId}", {
      params: { path },
      headers: await getAuthHeaders(),
    }),
  );
