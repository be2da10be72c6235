// Finds services by their ids without searching the list each time.
import type { Service } from "../../../contracts/records/Service.ts";

export type ServiceIndex = ReadonlyMap<string, Service>;

export const indexServicesById = (services: readonly Service[]): ServiceIndex =>
  new Map(services.flatMap((service) => (service.serviceId ? [[service.serviceId, service]] : [])));

export const pickServiceById = (index: ServiceIndex, serviceId: string | null | undefined): Service | null =>
  index.get(serviceId ?? "") ?? null;

/** In the order of the ids; those that are not there are left out. */
export const pickServicesByIds = (index: ServiceIndex, serviceIds: readonly string[] = []): Service[] =>
  serviceIds.flatMap((serviceId) => index.get(serviceId) ?? []);
