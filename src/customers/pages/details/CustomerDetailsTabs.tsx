import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { Tabs } from "../../../design-system/tabs/Tabs.tsx";
import { CUSTOMER_DETAILS_TAB } from "./CUSTOMER_DETAILS_TAB.ts";
import { NotesTab } from "./notes/NotesTab.tsx";
import { useCustomerDetails, useCustomerDetailsStore } from "./useCustomerDetails.ts";

const ITEMS = Object.values(CUSTOMER_DETAILS_TAB).map((id) => ({ id, i18nLabel: id }));

const TABS = {
  Notes: NotesTab,
  RecentActivities: () => null,
  Addresses: () => null,
  Bookings: () => null,
  Payments: () => null,
  Communications: () => null,
  Media: () => null,
};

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
      <Content />
    </Stack>
  );
}
