// Writes services and keeps the cached list in step, so that no screen has to think of it.
import { useMutation, useQueryClient } from "@tanstack/react-query";
import type { Service } from "../../../contracts/records/Service.ts";
import { changeCachedList, deleteListed, rereadIfUnanswered } from "../../core/cache/cachedLists.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { logger } from "../../core/logging/logger.ts";
import { callDeleteService, callSetService } from "./serviceCalls.ts";

export function useUpdateService(businessId: string | undefined) {
  const queryClient = useQueryClient();
  return useMutation({
    mutationFn(service: Service) {
      const { serviceId } = service;
      // Thrown inside the mutation, so missing ids end in onError like a failed request, and
      // nothing is sent.
      if (!businessId || !serviceId) throw new Error("Missing businessId or serviceId");
      return callSetService({ businessId, serviceId, service });
    },
    // What goes into the list is the answer of the call, not the service that was passed in. A
    // known service keeps its place and a new one comes first: with A, B in the list, saving B
    // gives A, B and saving C gives C, A, B.
    onSuccess: (saved, { serviceId }) =>
      changeCachedList<Service>(queryClient, QUERY_KEYS.services.list(businessId), (services) =>
        services.some((service) => service.serviceId === serviceId)
          ? services.map((service) => (service.serviceId === serviceId ? saved : service))
          : [saved, ...services],
      ),
    onError(failure) {
      logger.error("Failed to update service", failure);
      // The cached list still has its former content here, as only onSuccess puts a saved service
      // into it.
      rereadIfUnanswered(queryClient, QUERY_KEYS.services.list(businessId), failure);
    },
  });
}

/**
 * Deletes several services in one mutation, so there is one pending state and one outcome for the
 * whole batch.
 */
export function useDeleteServices(businessId: string | undefined) {
  const queryClient = useQueryClient();
  const queryKey = QUERY_KEYS.services.list(businessId);
  return useMutation({
    async mutationFn(serviceIds: string[]) {
      if (!businessId) throw new Error("Missing businessId");
      // The query key goes along with the ids, and the callback deletes a single service. If this
      // rejects, onSuccess does not run and the filter there is skipped.
      await deleteListed(queryClient, queryKey, serviceIds, (serviceId) =>
        callDeleteService({ businessId, serviceId }),
      );
      // Handed on as the result, from which onSuccess knows what to take out of the list.
      return serviceIds;
    },
    // Filtering by id does no harm when a service has already left the list.
    onSuccess: (serviceIds) =>
      changeCachedList<Service>(queryClient, queryKey, (services) =>
        services.filter(({ serviceId }) => !serviceIds.includes(serviceId)),
      ),
    onError: (failure) => logger.error("Failed to delete services", failure),
  });
}

/** Replaces the cached list without a request. */
export function useSetServicesCache(businessId: string | undefined) {
  const queryClient = useQueryClient();
  // Takes the complete list: a service left out of it is gone from the cache until the list is
  // read again.
  return (services: Service[]) => queryClient.setQueryData(QUERY_KEYS.services.list(businessId), services);
}
