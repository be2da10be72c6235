/*
 * Draws the calendar's tools: view tabs, reload, settings, filters and the menu that creates an
 * event. The screen size picks the arrangement: a small screen gets the date pop-up above the
 * tools and its filters in a dialog, a larger one gets an extra menu and a filter row below. What
 * is open is kept in the store, and the buttons call actions, so a press comes back as a new store
 * value. The tabs, the reload button and the pop-up read their own state instead of taking it from
 * the toolbar.
 */
import clsx from "clsx";
import { memo } from "react";
import { useTranslation } from "react-i18next";
import { useTessaroScreenBreakpoint } from "../../../../core/device/useTessaroScreenBreakpoint.ts";
import { useAppStore } from "../../../../core/session/AppContext.ts";
import { APP_MODAL } from "../../../../core/session/store/APP_MODAL.ts";
import { Button } from "../../../../design-system/buttons/Button.tsx";
import { IconButton } from "../../../../design-system/buttons/IconButton.tsx";
import { SolidButton } from "../../../../design-system/buttons/SolidButton.tsx";
import { FilterToggleButton } from "../../../../design-system/display/FilterToggleButton.tsx";
import { MenuButton } from "../../../../design-system/popovers/MenuButton.tsx";
import { MoreMenu } from "../../../../design-system/popovers/MoreMenu.tsx";
import type { TabItem } from "../../../../design-system/tabs/TabItem.ts";
import { Tabs } from "../../../../design-system/tabs/Tabs.tsx";
import { CALENDAR_MODAL } from "../../../records/calendar/CALENDAR_MODAL.ts";
import type { CALENDAR_VIEW } from "../../../records/calendar/CALENDAR_VIEW.ts";
import {
  useAppointmentsCalendarContext,
  useCalendarActions,
  useCalendarStore,
} from "../AppointmentsCalendarContext.ts";
import { listNewEventActions } from "../listNewEventActions.ts";
import { useCalendarFilterQuery } from "../useCalendarFilterProps.ts";
import styles from "./frame.module.css";
import { Late } from "./lateParts.ts";

/**
 * Each id is a calendar view, because the tabs get selectedView as their selected item and hand
 * the chosen one to onViewSelected.
 */
const CALENDAR_VIEW_TAB_ITEMS: TabItem<CALENDAR_VIEW>[] = [
  { id: "MONTH", i18nLabel: "MONTH", iconKey: "viewMonth" },
  { id: "WEEK", i18nLabel: "WEEK", iconKey: "viewWeek" },
  { id: "DAY", i18nLabel: "DAY", iconKey: "viewDay" },
  { id: "AGENDA", i18nLabel: "AGENDA", iconKey: "viewAgenda" },
  { id: "SLOT", i18nLabel: "SLOT", iconKey: "viewSlot" },
];

/**
 * The same tabs without their icons, for the underlined bar. They are built once, outside the
 * components, so the array stays the same between renders.
 */
const PLAIN_TAB_ITEMS = CALENDAR_VIEW_TAB_ITEMS.map(({ id, i18nLabel }) => ({ id, i18nLabel }));

/**
 * It takes no props, so memo keeps it from rendering along with its parent, and only its own hooks
 * make it render again.
 */
export const CalendarToolbar = memo(function CalendarToolbar() {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const actions = useCalendarActions();
  const setOpenedModal = useAppStore((state) => state.setOpenedModal);
  const isPopupOpen = useCalendarStore((state) => state.isCalendarPopupOpen);
  const showsSettings = useCalendarStore((state) => state.displayedModals[CALENDAR_MODAL.CALENDAR_SETTINGS]);
  // The two screen sizes read different flags. An open filter row therefore does not count as an
  // open filter dialog when the window becomes small, and the other way round.
  const showsFilters = useCalendarStore((state) =>
    isSmallScreen ? state.displayedModals[CALENDAR_MODAL.MOBILE_FILTER] : state.isFiltersRowOpen,
  );
  // This goes by the tokens of the query and not by what is open, so the button can show that
  // filters are set while they are out of sight.
  const hasFilters = useCalendarFilterQuery().tokens.length > 0;
  // Builds a press handler that opens the given dialog. It passes true each time, so a second
  // press does not close it.
  const show = (modal: CALENDAR_MODAL) => () => actions.onDisplayedModalsChanged(modal, true);

  // Settings and filters are made up here because both arrangements use them, in a different
  // order.
  const settings = (
    <IconButton
      $size="small"
      iconName="settings"
      buttonName={t("CalendarDisplaySettings")}
      isActive={showsSettings}
      onPress={show(CALENDAR_MODAL.CALENDAR_SETTINGS)}
    />
  );
  // On a small screen the handler ignores whatever the button passes and opens the dialog.
  // Otherwise the action for the row is handed over as it is.
  const filters = (
    <FilterToggleButton
      variant="collapse"
      label={t("Filters")}
      hasFilters={hasFilters}
      isOpen={showsFilters}
      setOpen={isSmallScreen ? show(CALENDAR_MODAL.MOBILE_FILTER) : actions.onFiltersRowToggled}
    />
  );
  // This modal is kept in the app's store and not in the calendar's, so it cannot go through show.
  // Only the larger arrangement offers it.
  const checkSlot = () => setOpenedModal(APP_MODAL.DEBUG_SLOT_AVAILABILITY_MODAL, true);

  return (
    <div className={styles.toolbar}>
      {isSmallScreen && isPopupOpen && <DatePopup />}
      <div className={styles.tools}>
        <div className={styles.views}>
          <ViewTabs isSmallScreen={isSmallScreen} />
        </div>
        <div className={clsx(styles.buttons, styles.icons)}>
          {isSmallScreen ? (
            <>
              {filters}
              {settings}
              <ReloadButton />
            </>
          ) : (
            <>
              <ReloadButton />
              {settings}
              <MoreMenu
                $size="small"
                className={styles.more}
                items={[
                  {
                    id: "debug-slot-availability",
                    iconName: "test",
                    i18nLabel: "DebugSlotAvailability",
                    onClick: checkSlot,
                  },
                ]}
              />
              {filters}
            </>
          )}
          <MenuButton
            $size="small"
            minWidth={isSmallScreen ? 180 : 200}
            placement="bottom end"
            iconName={isSmallScreen ? undefined : "add"}
            items={listNewEventActions((type) => actions.onCreateEventFromHeaderClicked({ type }))}
          >
            {t(isSmallScreen ? "Create" : "NewAppointment")}
          </MenuButton>
        </div>
      </div>
      {!isSmallScreen && showsFilters && (
        <div className={styles.filters}>
          <Late.FilterBar />
        </div>
      )}
    </div>
  );
});

function ViewTabs({ isSmallScreen }: { isSmallScreen: boolean }) {
  const { t } = useTranslation();
  const { onViewSelected } = useCalendarActions();
  const view = useCalendarStore((state) => state.selectedView);
  // Both variants share these props, so they select and report a view in the same way and differ
  // in looks alone.
  const bar = { selectedItem: view, onItemSelected: onViewSelected, "aria-label": t("CalendarView") };
  return isSmallScreen ? (
    <Tabs {...bar} variant="collapse" size="small" minWidth={200} items={CALENDAR_VIEW_TAB_ITEMS} />
  ) : (
    <Tabs {...bar} variant="underline" items={PLAIN_TAB_ITEMS} />
  );
}

function ReloadButton() {
  const { t } = useTranslation();
  // The fetching state is read here and not passed down, so the toolbar needs no part in it.
  const { isFetching, onRefreshClicked } = useAppointmentsCalendarContext();
  return (
    <IconButton
      $size="small"
      iconName="reload"
      buttonName={t("Reload")}
      $isLoading={isFetching}
      onPress={onRefreshClicked}
    />
  );
}

/**
 * The picker hides its own header because CalendarMobileHeader names and moves the month. Both
 * work on calendarFocusedDate: a move in the picker is written to the store and changes the title,
 * and a step in the header comes back here as focusedDate.
 */
function DatePopup() {
  const { t } = useTranslation();
  // The Done button uses the toggle to close. That works because the toolbar mounts this part only
  // while the pop-up is open.
  const { onCalendarFocusedDateChanged, onTodayClicked, onCalendarPopupToggled } = useCalendarActions();
  const focusedDate = useCalendarStore((state) => state.calendarFocusedDate);
  return (
    <div className={styles.popup}>
      <Late.DatePicker hideHeader focusedDate={focusedDate} onFocusChange={onCalendarFocusedDateChanged} />
      <div className={styles.buttons}>
        <SolidButton $size="small" $expand onPress={onTodayClicked}>
          {t("GoToToday")}
        </SolidButton>
        <Button $size="small" $color="brand" $expand onPress={onCalendarPopupToggled}>
          {t("Done")}
        </Button>
      </div>
    </div>
  );
}
