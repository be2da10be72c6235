// What the calendar does not show at once. Its code is fetched while nobody waits for anything.
import { loadOnDemand } from "../../../../design-system/behaviour/loadOnDemand.tsx";
import { PartNotLoaded } from "../../../../design-system/loader/PartNotLoaded.tsx";
import { loadDialog } from "../../../../design-system/overlays/loadDialog.tsx";

/**
 * Shared by the parts that open in place; the two dialogs are made without it.
 */
const looks = { Failure: PartNotLoaded };

/**
 * Each import sits inside a function, so loading this module does not fetch the parts. A static
 * import of one of them elsewhere could pull its code back into the first bundle.
 */
export const Late = {
  QuickView: loadDialog(async () => (await import("../EventQuickViewPopover.tsx")).EventQuickViewPopover),
  Settings: loadDialog(async () => (await import("../CalendarSettingsModal.tsx")).CalendarSettingsModal),
  DayList: loadOnDemand(async () => (await import("../month/MonthEventsList.tsx")).MonthEventsList, looks),
  SidePanel: loadOnDemand(
    async () => (await import("./CalendarControlSidePanel.tsx")).CalendarControlSidePanel,
    looks,
  ),
  DatePicker: loadOnDemand(async () => (await import("./CalendarDatePicker.tsx")).CalendarDatePicker, looks),
  FilterBar: loadOnDemand(async () => (await import("./CalendarFilterBar.tsx")).CalendarFilterBar, looks),
};

/**
 * It goes through whatever Late holds, so a new entry is included without a change here, but it
 * must have a prepare method.
 */
export function prepareLateParts(): void {
  for (const part of Object.values(Late)) part.prepare();
}
