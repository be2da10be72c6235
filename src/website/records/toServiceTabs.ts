import type {
  ServiceDisplayItem,
  ServiceDisplayTab,
} from "../../../contracts/records/BookingWebsiteAppearance.ts";

interface EditedTab {
  tabName: string;
  services?: ServiceDisplayItem[] | undefined;
}

/**
 * The tabs as the booking site reads them: by the ids of their services, which follow the rows that people arrange.
 * Only null makes it arrange the services by itself, so a list without tabs would show nothing to book.
 */
export const toServiceTabs = (tabs: EditedTab[] | null | undefined): ServiceDisplayTab[] | null =>
  tabs?.length
    ? tabs.map(({ tabName, services = [] }) => ({
        tabName,
        services,
        serviceIds: services.flatMap(({ serviceId }) => serviceId || []),
      }))
    : null;
