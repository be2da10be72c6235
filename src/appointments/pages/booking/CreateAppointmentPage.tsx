import { useQuery } from "@tanstack/react-query";
import { useEffect, useRef, useState } from "react";
import type { UseFormReturn } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useLocation, useNavigate, useSearchParams } from "react-router";
import { EVENT_TYPE } from "../../../../contracts/bookings.ts";
import { buildAppointmentDetailsLink } from "../../../core/addresses/appointmentLinks.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { logger } from "../../../core/logging/logger.ts";
import { useAppContext, useAppStore } from "../../../core/session/AppContext.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import { describeCustomerQuery } from "../../../customers/records/customerQuery.ts";
import { Card } from "../../../design-system/cards/Card.tsx";
import { NoAccessPage } from "../../../shell/header/NoAccessPage.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";
import { FormPage } from "../../../shell/record/FormPage.tsx";
import type { BookingFormValues } from "../../records/BookingFormValues.ts";
import { getCreateAppointmentDefaults } from "../../records/bookingPageRules.ts";
import { getAppointmentFormData, proposeBlocker } from "../../records/readBookingForm.ts";
import { useBookingAccess } from "../../records/useBookingAccess.ts";
import { EventBranchSection } from "../../widgets/form/EventBranchSection.tsx";
import { SaveRightBanner } from "../../widgets/form/SaveRightBanner.tsx";
import { toBookingCustomer } from "../../widgets/form/useBookingForm.ts";
import { useMaySave } from "../../widgets/form/useMaySave.ts";
import { BookingSections } from "./BookingSections.tsx";
import styles from "./booking.module.css";
import { useBookingBreadcrumbs } from "./useBookingBreadcrumbs.ts";
import { BOOKING_FIELD_NAMES, useBookingPageForm } from "./useBookingPageForm.tsx";

/** A new appointment or, with "?type=Blocker", a new blocker. */
export function CreateAppointmentPage() {
  const [search] = useSearchParams();
  const branchId = useAppStore((state) => state.currBranch?.branchId);
  if (branchId) return <NewBooking key={String(search)} search={search} branchId={branchId} />;
  return (
    <PageLayout>
      <NoAccessPage />
    </PageLayout>
  );
}

function NewBooking({ search, branchId }: { search: URLSearchParams; branchId: string }) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { state } = useLocation();
  const { timeZone } = useTimeZone();
  const { branches, currUser } = useAppContext();
  const access = useBookingAccess();
  const breadcrumbs = useBookingBreadcrumbs({ label: t("Create"), href: "#" });
  const [record] = useState(() => ({
    ...proposeBlocker(getCreateAppointmentDefaults(search.get("type"), timeZone), access, currUser),
    // Ids of attributes may be numbers, which a missing record would take for places in a list.
    customAttributes: {},
    branchId,
    draftId: createRandomId(),
  }));
  const isBlocker = record.type === EVENT_TYPE.Blocker;
  const { form, questions } = useBookingPageForm({
    record,
    toValues: (booking) => getAppointmentFormData({ booking, timeZone }),
    onSaved: ({ bookingId: id, type }) =>
      void navigate(buildAppointmentDetailsLink({ id, type }), { replace: true, state }),
  });
  useCreateAppointmentCustomer(isBlocker ? null : search.get("customerId"), form.formMethods);
  const maySave = useMaySave(form.formMethods.control);

  return (
    <FormPage
      form={form}
      href={ROUTES.APPOINTMENTS_CREATE}
      canEdit={maySave}
      leadsOn
      fieldNames={BOOKING_FIELD_NAMES}
      heading={() => ({
        title: t("CreateFieldd", { field: t(isBlocker ? "Blocker" : "Appointment") }),
        breadcrumbs,
      })}
      noEditBanner={!maySave && <SaveRightBanner />}
    >
      <div className={styles.column}>
        {branches && branches.length > 1 && (
          <Card>
            <EventBranchSection />
          </Card>
        )}
        <BookingSections isBlocker={isBlocker} />
      </div>
      {questions}
    </FormPage>
  );
}

/** Puts the customer of the address into the form: once, as no edit, and never over one who was picked. */
function useCreateAppointmentCustomer(
  customerId: string | null,
  { getValues, setValue }: UseFormReturn<BookingFormValues>,
) {
  const { business } = useAppContext();
  const { data: customer, error } = useQuery(describeCustomerQuery(business?.businessId, customerId ?? ""));
  const isPutIn = useRef(false);

  useEffect(() => {
    if (error) logger.error("Failed to fetch customer:", error);
  }, [error]);
  useEffect(() => {
    if (!customer || isPutIn.current) return;
    isPutIn.current = true;
    if (getValues("customers")?.length) return;
    setValue("customers", [{ ...toBookingCustomer(customer), isGuest: false }], { shouldValidate: true });
  }, [customer, getValues, setValue]);
}
