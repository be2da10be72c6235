import type {
  ServiceDisplayItem,
  ServiceDisplayTab,
} from "../../../contracts/records/BookingWebsiteAppearance.ts";

interface EditedTab {
  tabName: string;
  services?: ServiceDisplayItem[] | undefined;
}

/** The booking site reads a tab's services by their ids alone, which follow the rows that people arrange. */
export const fillServiceIds = ({ tabName, services = [] }: EditedTab): ServiceDisplayTab => ({
  tabName,
  services,
  serviceIds: services.flatMap(({ serviceId }) => serviceId || []),
});
