import { type ReactNode, useEffect, useState } from "react";
import { useTranslation } from "react-i18next";
import { BOOKING_STATUS, EVENT_TYPE } from "../../../../contracts/bookings.ts";
import type { Booking } from "../../../../contracts/records/Booking.ts";
import { getMemberName } from "../../../../rules/getMemberName.ts";
import { useServices } from "../../../catalogue/records/useServices.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import type { Referrer } from "../../../core/addresses/referrer.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { useAppContext, useAppStore } from "../../../core/session/AppContext.ts";
import { useBranchOf } from "../../../core/session/useBranchOf.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { Card } from "../../../design-system/cards/Card.tsx";
import { LabelledValue } from "../../../design-system/display/values/LabelledValue.tsx";
import { stopAtUnfinishedField } from "../../../design-system/fields/unfinishedFields.ts";
import type { FormAction } from "../../../design-system/forms/buildFormActions.tsx";
import { loadDialog } from "../../../design-system/overlays/loadDialog.tsx";
import { MoreMenu } from "../../../design-system/popovers/MoreMenu.tsx";
import { Toast } from "../../../design-system/toasts/Toast.tsx";
import { formatPaymentId } from "../../../payments/records/paymentTexts.ts";
import { FormPage } from "../../../shell/record/FormPage.tsx";
import { useMembers } from "../../../team/records/useMembers.ts";
import { getAppointmentPageTitle, getDetailsRights } from "../../records/bookingPageRules.ts";
import { backfillAppointmentCartNames, getAppointmentFormData } from "../../records/readBookingForm.ts";
import { useBookingAccess } from "../../records/useBookingAccess.ts";
import { BookingStatusFields } from "../../widgets/form/BookingStatusFields.tsx";
import { RepetitionBanner } from "../../widgets/form/RepetitionBanner.tsx";
import { SaveRightBanner } from "../../widgets/form/SaveRightBanner.tsx";
import { useMaySave } from "../../widgets/form/useMaySave.ts";
import type { FormAround } from "../../widgets/form/useSaveFirst.tsx";
import { BookingHistory } from "../../widgets/history/BookingHistory.tsx";
import { PaymentActions } from "../../widgets/payments/PaymentActions.tsx";
import { RelatedPayments } from "../../widgets/payments/RelatedPayments.tsx";
import { BookingSections } from "./BookingSections.tsx";
import styles from "./booking.module.css";
import type { DetailsDialog } from "./DetailsDialogs.tsx";
import { SectionCard } from "./SectionCard.tsx";
import { BOOKING_FIELD_NAMES, useBookingPageForm } from "./useBookingPageForm.tsx";

export interface AppointmentDetailsPageProps {
  booking: Booking;
  breadcrumbs: Referrer[];
  /** Stands above the cards. */
  notice: ReactNode;
  /** For a booking that is gone, or not for this member. What was typed by then stays in its place, to be copied. */
  standIn: ReactNode;
  /** Stands above that text. */
  whyLocked: string;
}

const DetailsDialogs = loadDialog(async () => (await import("./DetailsDialogs.tsx")).DetailsDialogs);

/** One booking: its form, and beside that its status, its payments and its history. */
export function AppointmentDetailsPage(props: AppointmentDetailsPageProps) {
  const { booking, breadcrumbs, notice, standIn } = props;
  const { t } = useTranslation();
  const { timeZone } = useTimeZone();
  const { getServiceById } = useServices();
  const { canEdit, canDelete } = getDetailsRights(booking, useBookingAccess());
  const [dialog, open] = useState<DetailsDialog>();
  const isBlocker = booking.type === EVENT_TYPE.Blocker;
  const toValues = (event: Booking) => ({
    customAttributes: {},
    // What is typed and deleted again is no edit.
    title: "",
    note: "",
    ...getAppointmentFormData({ booking: backfillAppointmentCartNames({ event, getServiceById }), timeZone }),
  });
  const { form, isEdited, questions } = useBookingPageForm({
    record: toValues(booking),
    isDisabled: !canEdit || Boolean(standIn),
    toValues,
  });
  const maySave = useMaySave(form.formMethods.control, booking);
  const formAround = { isEdited, isSaving: form.isSaving };
  const actions = useDetailsActions(booking, { canEdit, canDelete, ...formAround }, open);
  const description = useLastUpdatedDescription(booking);
  useEffect(() => DetailsDialogs.prepare(), []);

  if (standIn) {
    return (
      <FormPage
        // A save that was refused has failed for the same reason.
        form={{ ...form, failure: undefined }}
        standIn={standIn}
        href={ROUTES.APPOINTMENTS_TABLE}
        canEdit={false}
        noEditBanner={
          <div className={styles.whyLocked}>
            <Toast toastId="locked" variant="banner" color="warning" hideClose>
              {props.whyLocked}
            </Toast>
          </div>
        }
        heading={() => ({ title: t("AppointmentDetails"), breadcrumbs })}
      >
        <div className={styles.column}>
          <BookingSections isBlocker={isBlocker} />
        </div>
      </FormPage>
    );
  }
  return (
    <FormPage
      {...actions}
      form={form}
      href={ROUTES.APPOINTMENTS_TABLE}
      canEdit={canEdit && maySave}
      noEditBanner={canEdit && !maySave && <SaveRightBanner />}
      fieldNames={BOOKING_FIELD_NAMES}
      heading={() => ({ title: getAppointmentPageTitle(booking, t), breadcrumbs })}
      header={{ description }}
    >
      {notice}
      <RepetitionBanner blocker={booking} />
      <div className={styles.columns}>
        <div className={styles.column}>
          <BookedBranch booking={booking} />
          <BookingSections isBlocker={isBlocker} />
        </div>
        <div className={styles.column}>
          {!isBlocker && (
            <SectionCard iconName="status" title={t("Status")}>
              <BookingStatusFields
                {...formAround}
                booking={booking}
                onConfirm={() => open("merchantApprove")}
                onReject={() => open("merchantReject")}
              />
            </SectionCard>
          )}
          {!isBlocker && <AppointmentPaymentsSection booking={booking} {...formAround} />}
          <SectionCard iconName="history" title={t("Histories")}>
            <BookingHistory booking={booking} />
          </SectionCard>
        </div>
      </div>
      {questions}
      {dialog && <DetailsDialogs booking={booking} dialog={dialog} onClose={() => open(undefined)} />}
    </FormPage>
  );
}

/** Only where the business has several. */
function BookedBranch({ booking }: { booking: Booking }) {
  const { t } = useTranslation();
  const { branches } = useAppContext();
  const branchOf = useBranchOf();
  if (!branches || branches.length < 2) return null;
  return (
    <Card>
      <LabelledValue label={t("Branch")}>{branchOf(booking)?.name ?? booking.branchId}</LabelledValue>
    </Card>
  );
}

function AppointmentPaymentsSection({ booking, ...formAround }: FormAround & { booking: Booking }) {
  const { t } = useTranslation();
  const addToast = useAppStore((state) => state.addGlobalToast);

  function tellDeposit({ payments }: Booking) {
    const words = { field: t("Deposit"), id: formatPaymentId(payments?.at(-1)?.id) };
    addToast({
      toastId: createRandomId(),
      color: "success",
      iconName: "deposit",
      title: t("FieldCreatedd", words),
      children: t("FieldCreateddDesc", words),
    });
  }
  return (
    <SectionCard iconName="payment" title={t("Payments")}>
      <RelatedPayments booking={booking} />
      <PaymentActions {...formAround} booking={booking} onBookingUpdated={tellDeposit} />
    </SectionCard>
  );
}

function useLastUpdatedDescription({ updatedBy, updatedAt }: Booking): string {
  const { t } = useTranslation();
  const { formatTime } = useTimeZone();
  const member = useMembers().getMemberById(updatedBy);
  return t("LastUpdatedByyAtt", {
    updatedBy: updatedBy === "customer" ? t("Customer") : member ? getMemberName(member) : "-",
    updatedAt: formatTime({ timestamp: updatedAt, format: DATE_FORMAT.FRIENDLY_DATE_TIME }),
  });
}

/** What can be done with the booking besides saving it. A phone has room for one button in its header. */
function useDetailsActions(
  booking: Booking,
  { canEdit, canDelete, isEdited, isSaving }: FormAround & Record<"canEdit" | "canDelete", boolean>,
  open: (dialog: DetailsDialog) => void,
) {
  const { t } = useTranslation();
  const addToast = useAppStore((state) => state.addGlobalToast);
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const canDecide = canEdit && booking.status === BOOKING_STATUS.PENDING_CUSTOM_PAYMENT;
  const remove: FormAction = {
    label: t("Delete"),
    iconName: "delete",
    color: "danger",
    isDisabled: !canDelete || isSaving,
    onClick: () => open("delete"),
  };
  if (booking.type === EVENT_TYPE.Blocker) {
    const phoneActions = (
      <IconButton
        iconName="delete"
        $color="danger"
        buttonName={remove.label}
        isDisabled={remove.isDisabled}
        onPress={remove.onClick}
      />
    );
    return { additionalActions: [remove], phoneActions };
  }
  function openSaved(dialog: DetailsDialog) {
    if (isEdited.current) addToast({ toastId: "save-first", color: "warning", title: t("SaveChangesFirst") });
    else if (!stopAtUnfinishedField()) open(dialog);
  }
  const more: FormAction[] = [
    { label: t("Share"), iconName: "share", isDisabled: isSaving, onClick: () => openSaved("share") },
    { label: t("ContactCustomer"), iconName: "phone", onClick: () => open("contact") },
    {
      label: t("ConfirmBooking"),
      iconName: "tick",
      isDisabled: !canDecide || isSaving,
      onClick: () => openSaved("merchantApprove"),
    },
    {
      label: t("RejectBooking"),
      iconName: "close",
      isDisabled: !canDecide,
      onClick: () => open("merchantReject"),
    },
  ];
  const menuItems = more.map(({ isDisabled, ...action }) => ({
    ...action,
    id: action.label,
    disabled: isDisabled,
  }));
  return {
    additionalActions: isSmallScreen ? more : [remove],
    menuItems,
    phoneActions: <MoreMenu items={menuItems} />,
  };
}
