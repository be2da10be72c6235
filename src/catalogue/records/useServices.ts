import { useMemo } from "react";
import { useTranslation } from "react-i18next";
import { useAppContext, useAppStore } from "../../core/session/AppContext.ts";
import { formatDurationText } from "../../core/time/durations.ts";
import { useDateLanguage } from "../../core/time/useDateLanguage.ts";
import { OPTION_STATUS_BY_QUERY_STATUS } from "../../core/values/OPTION_STATUS_BY_QUERY_STATUS.ts";
import { filterByBranchAvailability } from "./filterByBranchAvailability.ts";
import { indexServicesById, pickServiceById, pickServicesByIds } from "./serviceIndex.ts";
import { type ServiceOption, toServiceOptions, toVariantOptions } from "./serviceOptions.ts";
import { useServicesQuery } from "./useServicesQuery.ts";
import { useDeleteServices, useSetServicesCache, useUpdateService } from "./useServiceWrites.ts";

interface ServicesReader {
  /** "branch" narrows the list to what the current branch offers. Lookups by id find every service. */
  filter?: "branch" | "none";
}

export function useServices({ filter = "branch" }: ServicesReader = {}) {
  const { business } = useAppContext();
  const branchId = useAppStore((state) => state.currBranch?.branchId);
  const { t } = useTranslation();
  const language = useDateLanguage();
  const { data, status, isFetching, isLoading, refetch } = useServicesQuery(business?.businessId);

  const services = useMemo(
    () => filterByBranchAvailability(data ?? [], filter === "none" ? undefined : branchId),
    [data, filter, branchId],
  );

  const lookUp = useMemo(() => {
    const index = indexServicesById(data ?? []);
    return {
      getServiceById: (serviceId: string | null | undefined) => pickServiceById(index, serviceId),
      getServicesByIds: (serviceIds?: readonly string[]) => pickServicesByIds(index, serviceIds),
    };
  }, [data]);

  const options = useMemo(() => {
    const writeDuration = (duration?: string) => formatDurationText({ duration, t, locale: language });
    // Most readers never ask for options, and those of a long list take their time.
    let all: ServiceOption[] | undefined;
    return {
      getServiceOptions(type?: string, isOnlineOnly = false): ServiceOption[] {
        all ??= toServiceOptions(services, { currency: business?.currency, writeDuration, language });
        return all.filter(
          ({ data }) => (!type || data.type === type) && (!isOnlineOnly || data.visibleOnline),
        );
      },
      getServiceVariantsOptions: (serviceId: string | undefined) =>
        toVariantOptions(services.find((service) => service.serviceId === serviceId)?.variants, language),
    };
  }, [services, business?.currency, t, language]);

  return {
    services,
    allCount: services.length,
    ...lookUp,
    ...options,
    optionStatus: OPTION_STATUS_BY_QUERY_STATUS[status],
    isFetching,
    isLoading,
    refreshData: refetch,
    updateService: useUpdateService(business?.businessId).mutateAsync,
    deleteServices: useDeleteServices(business?.businessId).mutateAsync,
    setServicesCache: useSetServicesCache(business?.businessId),
  };
}
