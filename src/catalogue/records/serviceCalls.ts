/*
 * Lists, saves and deletes the services of a business. Reading follows the page keys until the
 * whole list is gathered, and saving returns the service as the answer gives it, which is where a
 * new one gets its id.
 */
import type { ListKey } from "../../../contracts/lists.ts";
import type { Service } from "../../../contracts/records/Service.ts";
import { getAuthHeaders } from "../../core/identity/getAuthHeaders.ts";
import { readAllPages } from "../../core/services/readAllPages.ts";
import { catalogueApi } from "../../core/services/serviceClients.ts";
import { takeAnswer, takeBody } from "../../core/services/takeAnswer.ts";

/**
 * Headers are fetched inside the callback, so each page is sent with current ones.
 */
export const callListAllServices = ({ businessId }: { businessId: string }): Promise<Service[]> =>
  readAllPages<Service, ListKey>(async (lastEvaluatedKey) =>
    takeBody(
      catalogueApi.POST("/business/{businessId}/services", {
        params: { path: { businessId } },
        body: { businessId, pagination: { lastEvaluatedKey } },
        headers: await getAuthHeaders(),
      }),
    ),
  );

/** Without an id it is a new service. */
export const callSetService = async ({
  businessId,
  serviceId,
  service,
}: {
  businessId: string;
  /**
   * Decides alone between change and creation: missing or empty, it becomes "create" in the path,
   * even if the service in the body has an id. To change a service, pass its id here.
   */
  serviceId?: string;
  service: Service;
}): Promise<Service> =>
  takeBody(
    catalogueApi.PUT("/business/{businessId}/services/{serviceId}", {
      params: { path: { businessId, serviceId: serviceId || "create" } },
      body: service,
      headers: await getAuthHeaders(),
    }),
  );

export async function callDeleteService({
  businessId,
  serviceId,
}: {
  businessId: string;
  serviceId: string;
}): Promise<void> {
  // Awaited so that a refusal rejects; the content of the answer is dropped.
  await takeAnswer(
    catalogueApi.DELETE("/business/{businessId}/services/{serviceId}", {
      params: { path: { businessId, serviceId } },
      headers: await getAuthHeaders(),
    }),
  );
}
