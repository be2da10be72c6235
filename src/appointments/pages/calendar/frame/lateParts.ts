// What the calendar does not show at once. Its code is fetched while nobody waits for anything.
import { loadOnDemand } from "../../../../design-system/behaviour/loadOnDemand.tsx";
import { PartNotLoaded } from "../../../../design-system/loader/PartNotLoaded.tsx";

const looks = { Failure: PartNotLoaded };

export const Late = {
  QuickView: loadOnDemand(
    async () => (await import("../EventQuickViewPopover.tsx")).EventQuickViewPopover,
    looks,
  ),
  Settings: loadOnDemand(
    async () => (await import("../CalendarSettingsModal.tsx")).CalendarSettingsModal,
    looks,
  ),
  DayList: loadOnDemand(async () => (await import("../month/MonthEventsList.tsx")).MonthEventsList, looks),
  SidePanel: loadOnDemand(
    async () => (await import("./CalendarControlSidePanel.tsx")).CalendarControlSidePanel,
    looks,
  ),
  DatePicker: loadOnDemand(async () => (await import("./CalendarDatePicker.tsx")).CalendarDatePicker, looks),
  FilterBar: loadOnDemand(async () => (await import("./CalendarFilterBar.tsx")).CalendarFilterBar, looks),
};

export function prepareLateParts(): void {
  for (const part of Object.values(Late)) part.prepare();
}
