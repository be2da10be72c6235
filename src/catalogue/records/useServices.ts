/*
 * Offers the services with lookups, writes, and options for both services and their variants.
 * Option labels depend on currency, translation and language, so a change in one of these makes
 * the shared list build its options again. The filters by type and online visibility then work on
 * the finished options and need no new sorting.
 */
import { useCallback } from "react";
import { useTranslation } from "react-i18next";
import type { Service } from "../../../contracts/records/Service.ts";
import type { HeldList } from "../../core/cache/HeldList.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import { formatDurationText } from "../../core/time/durations.ts";
import { useDateLanguage } from "../../core/time/useDateLanguage.ts";
import { toServiceOption, toVariantOptions } from "./catalogueOptions.ts";
import { callDeleteService, callListAllServices, callSetService } from "./serviceCalls.ts";
import { type CatalogueReader, useCatalogueList } from "./useCatalogueList.ts";

export const SERVICE_LIST: HeldList<Service> = {
  name: "service",
  idField: "serviceId",
  key: QUERY_KEYS.services.list,
  list: callListAllServices,
  // callSetService takes the id beside the record, so it is passed both ways.
  put: ({ businessId }, service) => callSetService({ businessId, serviceId: service.serviceId, service }),
  remove: ({ businessId }, serviceId) => callDeleteService({ businessId, serviceId }),
};

export function useServices(reader: CatalogueReader = {}) {
  const currency = useAppContext().business?.currency;
  const { t } = useTranslation();
  const locale = useDateLanguage();
  // Has to stay the same function between renders, and has to change with each value it uses: the
  // duration is written out in the option, and a stale function would keep it in the former
  // language.
  const toOption = useCallback(
    (service: Service) =>
      toServiceOption(service, currency, formatDurationText({ duration: service.duration, t, locale })),
    [currency, t, locale],
  );
  const list = useCatalogueList(SERVICE_LIST, reader, toOption);
  // Under the "branch" filter these are only the services the branch offers. The variant options
  // are searched for here, so for a service outside it toVariantOptions receives undefined, while
  // getServiceById looks through every record.
  const { items: services, getOptions } = list;

  // The two option filters add up: a type with isOnlineOnly set keeps only services of that type
  // that are visible online, and a call without arguments keeps them all.
  return {
    services,
    ...list.reading,
    getServiceById: list.getById,
    getServicesByIds: list.getByIds,
    getServiceOptions: useCallback(
      (type?: string, isOnlineOnly = false) =>
        getOptions().filter(
          ({ data }) => (!type || data.type === type) && (!isOnlineOnly || data.visibleOnline),
        ),
      [getOptions],
    ),
    getServiceVariantsOptions: useCallback(
      (serviceId: string | undefined) =>
        toVariantOptions(services.find((service) => service.serviceId === serviceId)?.variants, locale),
      [services, locale],
    ),
    updateService: list.save,
    deleteServices: list.remove,
    setServicesCache: list.setCache,
  };
}
