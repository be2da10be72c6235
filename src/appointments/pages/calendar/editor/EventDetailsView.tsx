/*
 * Lays out the fields of the event editor, in one column for something new and with a second
 * column for a stored booking. Whether the form holds a blocker or an appointment decides which
 * sections appear. Customers, services and staff are chosen in separate views, which the sections
 * open through the store while this one stays mounted but hidden. The side sections work on the
 * stored booking, and those that offer actions are also told whether the form has been edited or
 * is being saved.
 */
import clsx from "clsx";
import { useTranslation } from "react-i18next";
import { EVENT_TYPE } from "../../../../../contracts/bookings.ts";
import type { Booking } from "../../../../../contracts/records/Booking.ts";
import { useTessaroScreenBreakpoint } from "../../../../core/device/useTessaroScreenBreakpoint.ts";
import { FailureBanner } from "../../../../design-system/toasts/FailureBanner.tsx";
import type { BookingFormValues } from "../../../records/BookingFormValues.ts";
import { BookingStatusFields } from "../../../widgets/form/BookingStatusFields.tsx";
import { BlockerSubTypeFields, BlockerTimeFields } from "../../../widgets/form/blockerFields.tsx";
import { EventAttributesSection } from "../../../widgets/form/EventAttributesSection.tsx";
import { EventBranchSection } from "../../../widgets/form/EventBranchSection.tsx";
import { EventCustomersSection } from "../../../widgets/form/EventCustomersSection.tsx";
import { EventDateTimeSection } from "../../../widgets/form/EventDateTimeSection.tsx";
import { EventServicesSection } from "../../../widgets/form/EventServicesSection.tsx";
import { EventStaffSection } from "../../../widgets/form/EventStaffSection.tsx";
import { EventTitleNotesSection } from "../../../widgets/form/EventTitleNotesSection.tsx";
import { FormSection } from "../../../widgets/form/FormSection.tsx";
import { RepetitionBanner } from "../../../widgets/form/RepetitionBanner.tsx";
import { SaveRightBanner } from "../../../widgets/form/SaveRightBanner.tsx";
import type { FormAround } from "../../../widgets/form/useSaveFirst.tsx";
import { BookingHistory } from "../../../widgets/history/BookingHistory.tsx";
import { PaymentActions } from "../../../widgets/payments/PaymentActions.tsx";
import { RelatedPayments } from "../../../widgets/payments/RelatedPayments.tsx";
import { useCalendarActions } from "../AppointmentsCalendarContext.ts";
import { useCalendarEventActions } from "../useCalendarEventActions.ts";
import styles from "./editor.module.css";
import { useEventEditMode } from "./useEventEditMode.ts";

export interface EventDetailsViewProps extends FormAround {
  /** Behind a picker it stays as it is, with whatever is half typed. */
  isHidden: boolean;
  /** The stored booking that is being edited. */
  booking: Booking | undefined;
  /** What the form held when the booking was opened or dragged. */
  before: BookingFormValues;
  /** Of the last save. */
  failure: Error | undefined;
  /**
   * When false, a banner says so above the fields, which are still drawn.
   */
  maySave: boolean;
}

export function EventDetailsView(props: EventDetailsViewProps) {
  const { isHidden, booking, before, failure, maySave, isEdited, isSaving } = props;
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { onEditEventViewChanged } = useCalendarActions();
  // Taken from the edit mode and not from `booking`, which is undefined for something new.
  const isBlocker = useEventEditMode().eventType === EVENT_TYPE.Blocker;
  // A new event has no side column, as there is nothing stored to show. A stored appointment has
  // one on every screen, a stored blocker only on a small one, and then with the status alone. The
  // test for undefined must stay in this constant, because TypeScript relies on it to treat
  // `booking` as present below.
  const hasSide = booking !== undefined && (!isBlocker || isSmallScreen);
  // Handed on to the status and the payments, but not to the history, which has no use for it.
  const form = { isEdited, isSaving };
  // Hidden by attribute instead of being left out: unmounting would lose the local state of the
  // fields. The repetition banner is given `before`, so it describes the blocker as it was opened
  // and does not follow the typing.
  return (
    <div hidden={isHidden} className={clsx(styles.details, hasSide && styles.withSide)}>
      <div className={styles.column}>
        <FailureBanner failure={failure} />
        {!maySave && <SaveRightBanner />}
        <RepetitionBanner blocker={before} />
        <EventBranchSection />
        {isBlocker ? (
          <>
            <BlockerSubTypeFields />
            <BlockerTimeFields />
          </>
        ) : (
          <>
            <EventCustomersSection onAdd={() => onEditEventViewChanged("edit-customers")} />
            <EventServicesSection onAdd={() => onEditEventViewChanged("edit-service")} />
            <EventStaffSection onAdd={() => onEditEventViewChanged("edit-staffs")} />
            <EventDateTimeSection />
            <EventAttributesSection />
          </>
        )}
        <EventTitleNotesSection />
      </div>
      {hasSide && (
        <div className={clsx(styles.column, styles.side)}>
          <EventStatusSection booking={booking} {...form} />
          {!isBlocker && <EventPaymentsSection booking={booking} {...form} />}
          {!isBlocker && <EventHistorySection booking={booking} />}
        </div>
      )}
    </div>
  );
}

/**
 * A component of its own because the hook for confirming and rejecting needs a stored booking, and
 * a hook cannot be called under a condition.
 */
function EventStatusSection({ booking, ...form }: FormAround & { booking: Booking }) {
  const { onConfirmBooking, onRejectBooking } = useCalendarEventActions(booking);
  return (
    <BookingStatusFields
      {...form}
      booking={booking}
      onConfirm={onConfirmBooking}
      onReject={onRejectBooking}
    />
  );
}

/**
 * Lists the payments and offers the actions on them. The rest of the props passes through
 * untouched, so PaymentActions knows about unsaved changes and a save in progress.
 */
function EventPaymentsSection({ booking, ...form }: FormAround & { booking: Booking }) {
  const { t } = useTranslation();
  // Receives the booking that a payment action has changed, so the calendar's store learns of it
  // without the form being saved.
  const { onEventUpdated } = useCalendarActions();
  // The title is one translated phrase with another set into it, so a language can place the word
  // for payments where it belongs.
  return (
    <FormSection iconName="payment" title={t("RelatedFieldd", { field: t("Payments") })}>
      <RelatedPayments booking={booking} />
      <PaymentActions {...form} booking={booking} size="small" onBookingUpdated={onEventUpdated} />
    </FormSection>
  );
}

/**
 * Depends on the stored booking alone, so edits in the form do not show up here before they are
 * saved.
 */
function EventHistorySection({ booking }: { booking: Booking }) {
  const { t } = useTranslation();
  return (
    <FormSection iconName="history" title={t("Histories")}>
      <BookingHistory booking={booking} />
    </FormSection>
  );
}
