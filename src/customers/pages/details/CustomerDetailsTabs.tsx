/*
 * Shows the tabs of a profile that the person may see and the content of the chosen one. The
 * choice lives in the store of the profile: a press goes through onTabChange of the context, and
 * the new value comes back through useCustomerDetailsStore. Notes is part of this code and stays
 * in place once seen, while the other tabs are loaded when needed and are dropped again on leaving
 * them.
 */
import { type ComponentType, useState } from "react";
import { useBookingAccess } from "../../../appointments/records/useBookingAccess.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { hasViewLevel } from "../../../core/permissions/permissionLevelUtils.ts";
import { useCanUserAccessThisPage } from "../../../core/permissions/useAccess.ts";
import { loadOnDemand } from "../../../design-system/behaviour/loadOnDemand.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { PartNotLoaded } from "../../../design-system/loader/PartNotLoaded.tsx";
import { Skeleton } from "../../../design-system/loader/Skeleton.tsx";
import { Tabs } from "../../../design-system/tabs/Tabs.tsx";
import { CUSTOMER_DETAILS_TAB } from "./CUSTOMER_DETAILS_TAB.ts";
import { NotesTab } from "./notes/NotesTab.tsx";
import { useCustomerDetails, useCustomerDetailsStore } from "./useCustomerDetails.ts";

/**
 * Object.values keeps the order in which the tabs are written down, and that is their order on
 * screen.
 */
const ITEMS = Object.values(CUSTOMER_DETAILS_TAB).map((id) => ({ id, i18nLabel: id }));

/** Its code is fetched when the tab is first chosen. */
const late = (load: () => Promise<ComponentType>) =>
  loadOnDemand(load, { fallback: <Skeleton skeletonMinHeight={400} />, Failure: PartNotLoaded });

/**
 * The satisfies check demands an entry for each tab but Notes, so a newly added tab does not
 * compile until it has one here. The components are made once, outside of any drawing: made anew
 * on each draw, they would lose their state every time.
 */
const LATE_TABS = {
  RecentActivities: late(async () => (await import("./RecentActivitiesTab.tsx")).RecentActivitiesTab),
  Addresses: late(async () => (await import("../tabs/CustomerAddressesTab.tsx")).CustomerAddressesTab),
  Bookings: late(async () => (await import("../tabs/CustomerBookingsTab.tsx")).CustomerBookingsTab),
  Payments: late(async () => (await import("../tabs/CustomerPaymentsTab.tsx")).CustomerPaymentsTab),
  Communications: late(
    async () => (await import("../tabs/CustomerCommunicationsTab.tsx")).CustomerCommunicationsTab,
  ),
  Media: late(async () => (await import("../tabs/CustomerMediaTab.tsx")).CustomerMediaTab),
} satisfies Record<Exclude<CUSTOMER_DETAILS_TAB, "Notes">, ComponentType>;

export function CustomerDetailsTabs() {
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { isLoading, onTabChange } = useCustomerDetails();
  const seesPayments = useCanUserAccessThisPage({ href: ROUTES.PAYMENTS }).canView;
  const { allBookingPermissionLevel: all, ownBookingPermissionLevel: own } = useBookingAccess();
  // Seeing either all bookings or only one's own is enough for the tab.
  const seesBookings = hasViewLevel(all) || hasViewLevel(own);
  // If Payments was chosen but may not be seen, it is missing from these items, and the check
  // below falls back to Notes.
  const items = ITEMS.filter(
    ({ id }) => (id !== "Payments" || seesPayments) && (id !== "Bookings" || seesBookings),
  );
  const chosenTab = useCustomerDetailsStore((state) => state.selectedTab);
  // The device may remember the tab from somebody else.
  const selectedTab = items.some(({ id }) => id === chosenTab) ? chosenTab : "Notes";
  const [hasSeenNotes, setSeenNotes] = useState(false);
  // Setting state while drawing makes React draw again at once, and the check of hasSeenNotes
  // keeps that from going round forever. It is never set back, so a begun note survives a look at
  // another tab.
  if (selectedTab === "Notes" && !hasSeenNotes) setSeenNotes(true);
  // This must stay below the hooks, which React needs in the same number and order on every draw.
  if (isLoading) return null;
  // False for Notes, which is drawn separately, and otherwise the component of the chosen tab.
  const Content = selectedTab !== "Notes" && LATE_TABS[selectedTab];
  return (
    <Stack>
      <Tabs
        variant={isSmallScreen ? "button" : "underline"}
        items={items}
        selectedItem={selectedTab}
        onItemSelected={onTabChange}
      />
      {hasSeenNotes && (
        // Whoever looks something up while writing a note finds it as it was.
        <div hidden={selectedTab !== "Notes"}>
          <NotesTab />
        </div>
      )}
      {Content && <Content key={selectedTab} />}
    </Stack>
  );
}
