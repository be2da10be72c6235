import type { ComponentType } from "react";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { loadOnDemand } from "../../../design-system/behaviour/loadOnDemand.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { PartNotLoaded } from "../../../design-system/loader/PartNotLoaded.tsx";
import { Skeleton } from "../../../design-system/loader/Skeleton.tsx";
import { Tabs } from "../../../design-system/tabs/Tabs.tsx";
import { CUSTOMER_DETAILS_TAB } from "./CUSTOMER_DETAILS_TAB.ts";
import { NotesTab } from "./notes/NotesTab.tsx";
import { useCustomerDetails, useCustomerDetailsStore } from "./useCustomerDetails.ts";

const ITEMS = Object.values(CUSTOMER_DETAILS_TAB).map((id) => ({ id, i18nLabel: id }));

/** Its code is fetched when the tab is first chosen. */
const late = (load: () => Promise<ComponentType>) =>
  loadOnDemand(load, { fallback: <Skeleton skeletonMinHeight={400} />, Failure: PartNotLoaded });

const TABS = {
  Notes: NotesTab,
  RecentActivities: late(async () => (await import("./RecentActivitiesTab.tsx")).RecentActivitiesTab),
  Addresses: late(async () => (await import("../tabs/CustomerAddressesTab.tsx")).CustomerAddressesTab),
  Bookings: late(async () => (await import("../tabs/CustomerBookingsTab.tsx")).CustomerBookingsTab),
  Payments: late(async () => (await import("../tabs/CustomerPaymentsTab.tsx")).CustomerPaymentsTab),
  Communications: late(
    async () => (await import("../tabs/CustomerCommunicationsTab.tsx")).CustomerCommunicationsTab,
  ),
  Media: late(async () => (await import("../tabs/CustomerMediaTab.tsx")).CustomerMediaTab),
} satisfies Record<CUSTOMER_DETAILS_TAB, ComponentType>;

export function CustomerDetailsTabs() {
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { isLoading, onTabChange } = useCustomerDetails();
  const selectedTab = useCustomerDetailsStore((state) => state.selectedTab);
  if (isLoading) return null;
  const Content = TABS[selectedTab];
  return (
    <Stack>
      <Tabs
        variant={isSmallScreen ? "button" : "underline"}
        items={ITEMS}
        selectedItem={selectedTab}
        onItemSelected={onTabChange}
      />
      <Content key={selectedTab} />
    </Stack>
  );
}
