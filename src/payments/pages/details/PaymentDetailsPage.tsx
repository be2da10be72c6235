/*
 * Shows one payment, from first read to editing and removal. PaymentDetailsPage takes the reading
 * state from usePaymentDetails and either hands the payment to LoadedPayment or fills the bare
 * Frame with a deleted notice, a failure or skeletons. LoadedPayment builds the edit form and puts
 * it into FormProvider, so the sections and dialogs beneath share one form. Saving and cancelling
 * go through that form, while its flags decide which bars, buttons and questions appear. Frame
 * supplies the header and scroll area in both cases and needs nothing but the id in the address.
 */
import type { ReactNode } from "react";
import { FormProvider } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useParams } from "react-router";
import { PAYMENT_STATUS } from "../../../../contracts/payments.ts";
import type { Payment } from "../../../../contracts/records/Payment.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { useCommissionPermissions } from "../../../core/permissions/useAccess.ts";
import { MasonryLayout } from "../../../design-system/display/layouts/MasonryLayout.tsx";
import { ScrollableContainerWithGap } from "../../../design-system/display/pageBodies/ScrollableContainerWithGap.tsx";
import { buildFormActions } from "../../../design-system/forms/buildFormActions.tsx";
import { useFormButtons } from "../../../design-system/forms/useFormButtons.ts";
import { Skeleton } from "../../../design-system/loader/Skeleton.tsx";
import { TableSkeleton } from "../../../design-system/loader/TableSkeleton.tsx";
import { FailureBanner } from "../../../design-system/toasts/FailureBanner.tsx";
import { ReadingFailure } from "../../../design-system/toasts/ReadingFailure.tsx";
import { ToastBanner } from "../../../design-system/toasts/ToastBanner.tsx";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import type { PageLayoutProps } from "../../../shell/header/PageLayout.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";
import { formatPaymentId } from "../../records/paymentTexts.ts";
import { usePaymentWithTags } from "../../records/usePaymentWithTags.ts";
import { buildPaymentBreadcrumbs } from "./buildPaymentBreadcrumbs.ts";
import { EditHistorySection } from "./cards/EditHistorySection.tsx";
import { MembershipSnapshotSection } from "./cards/MembershipSnapshotSection.tsx";
import { PaymentAnalyticsSection } from "./cards/PaymentAnalyticsSection.tsx";
import { PaymentAppointmentSection } from "./cards/PaymentAppointmentSection.tsx";
import { PaymentCommissionSection } from "./cards/PaymentCommissionSection.tsx";
import { ResourceChangesSection } from "./cards/ResourceChangesSection.tsx";
import { RewardProgramSection } from "./cards/RewardProgramSection.tsx";
import { DeletedPaymentView } from "./DeletedPaymentView.tsx";
import { CommissionsBreakdownDialog } from "./items/CommissionsBreakdownDialog.tsx";
import { PaymentItemDetailsDialog } from "./items/PaymentItemDetailsDialog.tsx";
import { PaymentItemsSection } from "./items/PaymentItemsSection.tsx";
import { LeaveEditQuestion } from "./LeaveEditQuestion.tsx";
import { PaymentActionsMenu } from "./PaymentActionsMenu.tsx";
import styles from "./PaymentDetailsPage.module.css";
import { PaymentRemovalDialog } from "./PaymentRemovalDialog.tsx";
import { CheckoutDetailsSection } from "./summary/CheckoutDetailsSection.tsx";
import { PaymentSummarySection } from "./summary/PaymentSummarySection.tsx";
import { usePaymentDetails } from "./usePaymentDetails.ts";
import { usePaymentEditForm } from "./usePaymentEditForm.ts";

export function PaymentDetailsPage() {
  const { payment, isDeleted, error, refetch } = usePaymentDetails();
  // A payment in hand wins over the other states: if an error comes along with it, LoadedPayment
  // shows the failure above the sections instead of emptying the page. Below this line there is no
  // payment, and exactly one of three views appears: deleted, failed or loading.
  if (payment) return <LoadedPayment stored={payment} />;
  return (
    <Frame>
      {isDeleted && <DeletedPaymentView />}
      {!isDeleted && <ReadingFailure failure={error} onRetry={refetch} />}
      {!isDeleted && !error && (
        <>
          <Halves>
            <Skeleton skeletonMinHeight={320} />
            <Skeleton skeletonMinHeight={320} />
          </Halves>
          <TableSkeleton />
        </>
      )}
    </Frame>
  );
}

/**
 * A component of its own because its hooks need a payment, and hooks can't be called after the
 * early return in PaymentDetailsPage. The sections receive the payment as usePaymentWithTags
 * returns it; only the removal dialog gets the stored record itself.
 */
function LoadedPayment({ stored }: { stored: Payment }) {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { isLegacyPayment, isEditing, error, refetch } = usePaymentDetails();
  const { canViewCommissionValues } = useCommissionPermissions();
  const payment = usePaymentWithTags(stored);
  const form = usePaymentEditForm(payment);
  const { isUnsaved, isSubmitDisabled } = useFormButtons(form);
  // Saving counts as work too, so the edit bar with its loading button stays up for as long as the
  // save runs, even if isEditing is already false.
  const isAtWork = isEditing || form.isSaving;
  // One pair of buttons gives two renderings: mobileActions go to the layout's unsavedChanges bar,
  // largeActions to the warning banner on wider screens. Cancel is blocked during a save, so a
  // running request can't be cancelled halfway through the form.
  const { largeActions, mobileActions } = buildFormActions({
    cancel: { label: t("Cancel"), onClick: form.onCancel, isDisabled: form.isSaving },
    save: {
      label: t("Save"),
      onClick: form.onSubmit,
      isDisabled: isSubmitDisabled,
      isLoading: form.isSaving,
    },
  });
  // Built once and placed once: in the page header on small screens, in the checkout section
  // otherwise. The two conditions must stay opposites, or the menu shows twice or not at all.
  const menu = <PaymentActionsMenu payment={payment} />;

  // FormProvider has to enclose everything that reads the form from context, dialogs included.
  // LeaveEditQuestion is told of unsaved changes only while no save is running, so leaving during
  // a save doesn't count as dropping them.
  return (
    <Frame
      actions={isSmallScreen && menu}
      unsavedChanges={{
        isVisible: isAtWork,
        children: t(isUnsaved ? "UnsavedChanges" : "Edit"),
        actions: mobileActions,
      }}
    >
      <FormProvider {...form.formMethods}>
        <ReadingFailure failure={error} onRetry={refetch} />
        {isLegacyPayment && <Warning>{t("OldPaymentWarning")}</Warning>}
        {isAtWork && !isSmallScreen && (
          <div className={styles.editing}>
            <ToastBanner toastId="editing" color="warning" hideClose moreActions={largeActions}>
              {t("EditPaymentWarning")}
            </ToastBanner>
          </div>
        )}
        <FailureBanner failure={form.failure} />
        {payment.status === PAYMENT_STATUS.CANCELLED && <Warning>{t("VoidedPaymentWarning")}</Warning>}
        <Halves>
          <PaymentSummarySection payment={payment} />
          <CheckoutDetailsSection payment={payment} actions={!isSmallScreen && menu} />
        </Halves>
        <PaymentItemsSection payment={payment} />
        <MasonryLayout>
          {canViewCommissionValues && <PaymentCommissionSection payment={payment} />}
          {payment.bookingId && <PaymentAppointmentSection bookingId={payment.bookingId} />}
          <RewardProgramSection payment={payment} />
          <PaymentAnalyticsSection payment={payment} />
          <ResourceChangesSection payment={payment} />
          <EditHistorySection payment={payment} />
          {payment.customerId && <MembershipSnapshotSection payment={payment} />}
        </MasonryLayout>
        <CommissionsBreakdownDialog payment={payment} />
        <PaymentItemDetailsDialog payment={payment} />
        <PaymentRemovalDialog payment={stored} />
        <LeaveEditQuestion isUnsaved={isUnsaved && !form.isSaving} />
      </FormProvider>
    </Frame>
  );
}

/**
 * ReactNode lets callers pass the result of a condition such as `isSmallScreen && menu`, where
 * false renders nothing.
 */
type FrameProps = Pick<PageLayoutProps, "children" | "unsavedChanges"> & { actions?: ReactNode };

function Frame({ actions, unsavedChanges, children }: FrameProps) {
  const { t } = useTranslation();
  // Title and breadcrumbs come from the route's id, not from the payment, so they stand while the
  // payment is loading, deleted or failed to load.
  const { id = "" } = useParams();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const breadcrumbs = { items: buildPaymentBreadcrumbs(t, id) };
  return (
    <PageLayout
      href={ROUTES.PAYMENTS_DETAILS}
      headerSlot={<PageHeader title={formatPaymentId(id)} breadcrumbs={breadcrumbs} actionsSlot={actions} />}
      unsavedChanges={unsavedChanges}
    >
      <ScrollableContainerWithGap $isMobile={isSmallScreen} className={styles.page}>
        {children}
      </ScrollableContainerWithGap>
    </PageLayout>
  );
}

const Halves = ({ children }: { children: ReactNode }) => <div className={styles.halves}>{children}</div>;

/**
 * The text doubles as the toast id, which is why children must be a string. A payment that is both
 * legacy and cancelled shows two warnings, and their different texts keep the ids apart.
 */
const Warning = ({ children }: { children: string }) => (
  <ToastBanner toastId={children} color="warning" iconName="status" hideClose>
    {children}
  </ToastBanner>
);
