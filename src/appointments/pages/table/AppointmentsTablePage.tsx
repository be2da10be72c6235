/*
 * Shows the bookings of the branch as a filterable collection, in rows or cards, with ways to
 * create, export and cancel them. A store provider wraps everything, since filters, selection and
 * notifications live in that store. Beneath it, a gate applies any filter that came with the
 * navigation and only then mounts the page itself. The page joins the list, columns and filter
 * options, and sends the user on to other pages with a note of where they came from. Choosing
 * Delete copies the selection into local state, which opens the cancellation dialog.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useLocation, useNavigate } from "react-router";
import { BOOKING_STATUS, BOOKING_TYPE, EVENT_TYPE } from "../../../../contracts/bookings.ts";
import { PERMISSION_LEVEL } from "../../../../contracts/permissions.ts";
import type { Booking } from "../../../../contracts/records/Booking.ts";
import { useServices } from "../../../catalogue/records/useServices.ts";
import {
  buildAppointmentDetailsLink,
  buildCreateAppointmentLink,
} from "../../../core/addresses/appointmentLinks.ts";
import { PENDING } from "../../../core/addresses/quickViews.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { buildReferrerState } from "../../../core/addresses/referrer.ts";
import { useNavigationStateIntent } from "../../../core/addresses/useNavigationStateIntent.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { useAppContext, useAppStore } from "../../../core/session/AppContext.ts";
import { CARD_GRID_SIZE } from "../../../design-system/collection/logic/CARD_GRID_SIZE.ts";
import { CollectionPage } from "../../../design-system/collection/page/CollectionPage.tsx";
import { CollectionStoreProvider } from "../../../design-system/collection/page/CollectionStoreProvider.tsx";
import { useCollectionPage } from "../../../design-system/collection/page/useCollectionPage.ts";
import type { CollectionStoreProps } from "../../../design-system/collection/store/CollectionState.ts";
import { createCollectionStore } from "../../../design-system/collection/store/createCollectionStore.ts";
import { useCollectionStore } from "../../../design-system/collection/store/TableStoreContext.ts";
import type { CardConfig } from "../../../design-system/collection/table/CollectionForm.ts";
import type { FilteringOption } from "../../../design-system/filter/FilteringProperty.ts";
import { ReadingFailure } from "../../../design-system/toasts/ReadingFailure.tsx";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";
import { useMembers } from "../../../team/records/useMembers.ts";
import { BOOKING_BADGE_PRESETS, type BookingBadgeKey } from "../../records/BOOKING_BADGE_PRESETS.ts";
import { useBookingAccess } from "../../records/useBookingAccess.ts";
import { useBookingAttributeConfig } from "../../records/useBookingAttributeConfig.ts";
import { useBookingColumns } from "../../widgets/columns/useBookingColumns.ts";
import { APPOINTMENT_FILTERS } from "./APPOINTMENT_FILTERS.ts";
import styles from "./AppointmentsTablePage.module.css";
import { AppointmentTableCard } from "./AppointmentTableCard.tsx";
import { CancelBookingsDialog } from "./CancelBookingsDialog.tsx";
import { useAppointmentsTableBookings } from "./useAppointmentsTableBookings.ts";

/**
 * The collection's display mode is passed on as the card's size, so each size the card can draw
 * needs a height here. Longer content in the card, such as another row of facts, calls for a look
 * at these heights. Kept outside the component so that the object stays the same between renders.
 */
const CARDS: CardConfig<Booking> = {
  renderCard: (booking, { displayMode }) => <AppointmentTableCard booking={booking} size={displayMode} />,
  gridLayout: {
    [CARD_GRID_SIZE.COMPACT]: { contentHeight: 160 },
    [CARD_GRID_SIZE.DEFAULT]: { contentHeight: 280 },
    [CARD_GRID_SIZE.COMFORTABLE]: { contentHeight: 400 },
  },
};

/**
 * The given properties are spread last, so a table id among them would replace the one set here.
 */
const createAppointmentsTableStore = (initProps: CollectionStoreProps) =>
  createCollectionStore({ t_tableId: "tessaro-catalogues-appointments", ...initProps }, { version: 1 });

/** All bookings of the current branch. */
export const AppointmentsTablePage = () => (
  <CollectionStoreProvider createStore={createAppointmentsTableStore}>
    <AfterFilterIntent />
  </CollectionStoreProvider>
);

/**
 * A link's filter takes the place of what was kept of the last visit, before anything is asked for. It then leaves
 * the history, so that the way back from a booking finds the filters as they were left.
 */
function AfterFilterIntent() {
  // The store itself, not a selected part of its state: the handler reads the actions when it
  // runs, and this component does not render again on every change in the collection.
  const store = useCollectionStore();
  const navigate = useNavigate();
  const { pathname, state } = useLocation();
  useNavigationStateIntent({
    // The search text is emptied along with setting the query, because text left from an earlier
    // visit would narrow the linked result further. The filter bar is only ever opened here, never
    // closed. Replacing the current entry without a state comes last and is what lets the page
    // appear.
    onFilterIntent({ tokens, operation, openFilterBar }) {
      const { ec_onFilterQueryChange, ec_onFilterTextChange, ec_setIsFilterOpen } = store.getState();
      ec_onFilterQueryChange({ tokens, operation });
      ec_onFilterTextChange("");
      if (openFilterBar) ec_setIsFilterOpen(true);
      void navigate(pathname, { replace: true });
    },
  });
  // While the state holds an intent, nothing is mounted and so no list is read. A visit with an
  // intent runs: render nothing, write the filter to the store, replace the entry, render again
  // without the intent, mount the page. Mounting the page at once would start a reading with the
  // old filters.
  return state?.filterIntent ? null : <Appointments />;
}

function Appointments() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const setOpenedModal = useAppStore((state) => state.setOpenedModal);
  // The two levels cover all bookings and the user's own. The page takes the higher one, so
  // someone with no rights over others' bookings but EDIT on their own can still create. Which of
  // the ticked bookings may really be cancelled is left to the dialog.
  const { allBookingPermissionLevel: all, ownBookingPermissionLevel: own } = useBookingAccess();
  // The business may not be known yet, so the id can be undefined. A failure to read these fields
  // gets its own notice above the collection, and the list is still rendered.
  const fields = useBookingAttributeConfig(useAppContext().business?.businessId);
  // Undefined means that the dialog is closed. It holds the bookings themselves and not a flag, so
  // the dialog keeps working on what was ticked when Delete was chosen.
  const [toCancel, setToCancel] = useState<readonly Booking[]>();
  // Ties the reading, the columns and the row keys together. Rows are keyed by bookingId, and the
  // cancellation dialog writes its selection with the same key, so the two must change together.
  const page = useCollectionPage({
    list: useAppointmentsTableBookings(),
    columns: useBookingColumns(fields.attributes),
    getItemKey: ({ bookingId }) => bookingId,
    fieldLabelKey: "Booking",
    searchLabel: t("SearchAppointments..."),
  });
  // Every way out to a booking or a new one goes through here, so that the next page receives this
  // table as its referrer.
  const leadTo = (address: string) =>
    void navigate(address, { state: buildReferrerState(ROUTES.APPOINTMENTS_TABLE, t("Appointments")) });
  // Returns a handler and does not navigate itself, which is why the markup can call create()
  // while rendering. Without a type the link is built for the default kind of event.
  const create = (type?: EVENT_TYPE) => () => leadTo(buildCreateAppointmentLink(type));
  const breadcrumbs = [
    { label: t("Appointments"), href: ROUTES.APPOINTMENTS_CALENDAR },
    { label: t("All"), href: ROUTES.APPOINTMENTS_TABLE },
  ];

  return (
    <PageLayout
      href={ROUTES.APPOINTMENTS_TABLE}
      toasts={page.toasts}
      headerSlot={
        <PageHeader
          iconName="appointment"
          title={t("Appointments")}
          breadcrumbs={{ items: breadcrumbs }}
          {...page.headerProps}
        />
      }
    >
      <div className={styles.failure}>
        <ReadingFailure failure={fields.error} onRetry={fields.refetch} />
      </div>
      <CollectionPage
        page={page}
        iconName="appointment"
        names={{ one: t("appointment"), many: t("appointments") }}
        cardConfig={CARDS}
        onItemPress={({ bookingId: id, type }) => leadTo(buildAppointmentDetailsLink({ id, type }))}
        filteringProperties={APPOINTMENT_FILTERS}
        filteringOptions={useFilterOptions()}
        create={{
          label: t("NewAppointment"),
          onPress: create(),
          items: [
            { id: "new-booking", i18nLabel: "NewAppointment", onClick: create() },
            { id: "new-blocker", i18nLabel: "NewBlocker", onClick: create(EVENT_TYPE.Blocker) },
          ],
          isInviting: Math.max(all, own) >= PERMISSION_LEVEL.EDIT,
        }}
        menuItems={page.exportItems}
        lastMenuItems={[
          {
            id: "delete",
            i18nLabel: "Delete",
            iconName: "delete",
            color: "danger",
            disabled: page.isNoItemSelected || Math.max(all, own) < PERMISSION_LEVEL.DELETE,
            // Setting the state is what mounts the dialog. The item is disabled when nothing is
            // ticked, so the dialog does not open on an empty list.
            onClick: () => setToCancel(page.selectedItems),
          },
          {
            id: "debug-slot-availability",
            i18nLabel: "DebugSlotAvailability",
            iconName: "search",
            hidden: isSmallScreen,
            // Only names the modal in the app-wide store; this page does not render it.
            onClick: () => setOpenedModal("DEBUG_SLOT_AVAILABILITY_MODAL", true),
          },
        ]}
      />
      {toCancel && <CancelBookingsDialog bookings={toCancel} onClose={() => setToCancel(undefined)} />}
    </PageLayout>
  );
}

/**
 * Gathers the values to choose from into one flat list, in which propertyKey says which filter
 * each belongs to. It has to match a key in APPOINTMENT_FILTERS, or the option has no filter to
 * appear under.
 */
function useFilterOptions(): FilteringOption[] {
  const { t } = useTranslation();
  const { memberOptions } = useMembers();
  const { services } = useServices();
  // Values double as keys of the badge presets, so a filter option carries the same label as the
  // badge. A value added to one of these enums needs a preset, since the lookup reads i18nLabel
  // from it directly.
  const offer = (propertyKey: string, values: BookingBadgeKey[]) =>
    values.map((value) => ({
      propertyKey,
      value,
      label: t(BOOKING_BADGE_PRESETS[value].i18nLabel ?? ""),
    }));
  // Staff and services come from their own readings, so their options grow as those arrive. A
  // service without a name is offered as "-" and still filters by its id. PENDING is added by hand
  // because it is not one of the BOOKING_STATUS values.
  return [
    ...memberOptions.map(({ value, label }) => ({ propertyKey: "staffIds", value, label })),
    ...services.map(({ serviceId: value, name: label = "-" }) => ({
      propertyKey: "serviceId",
      value,
      label,
    })),
    ...offer("subType", Object.values(BOOKING_TYPE)),
    ...offer("status", Object.values(BOOKING_STATUS)),
    { propertyKey: "status", value: PENDING, label: t("Pending") },
    ...offer("type", [EVENT_TYPE.Appointment, EVENT_TYPE.Blocker]),
  ];
}
