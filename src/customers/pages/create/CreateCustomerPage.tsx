/*
 * Joins the form for a new customer to its page, its address and what follows a save. useSaveEnd
 * makes the ending, useCustomerForm takes it in and returns the form, and FormPage draws the frame
 * around CreateCustomerForm.
 */
import { useTranslation } from "react-i18next";
import { useNavigate, useSearchParams } from "react-router";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import { buildCustomerDetailsLink } from "../../../core/addresses/customerLinks.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { FormPage } from "../../../shell/record/FormPage.tsx";
import { useSaveEnd } from "../../../shell/record/useSaveEnd.ts";
import { useCustomerForm } from "../../widgets/form/useCustomerForm.ts";
import { CreateCustomerForm } from "./CreateCustomerForm.tsx";

const HREF = ROUTES.CUSTOMER_CREATE;

export function CreateCustomerPage() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const [search] = useSearchParams();
  const form = useCustomerForm(
    useSaveEnd<Customer>({
      formName: t("Customer"),
      createAnotherHref: HREF,
      // The profile takes the place of the form in the browser's history, so going back from it
      // does not lead to the form just saved.
      goOn: ({ customerId }) => void navigate(buildCustomerDetailsLink(customerId), { replace: true }),
    }),
  );

  // Without recentPaymentId in the address, search.get gives null and the form shows no banner.
  return (
    <FormPage
      form={form}
      href={HREF}
      needsEditRight
      leadsOn
      fieldNames={{ customerName: "CustomerName" }}
      heading={() => ({
        title: t("CreateFieldd", { field: t("Customer") }),
        breadcrumbs: [
          { label: t("Customers"), href: ROUTES.CUSTOMERS },
          { label: t("Create"), href: HREF },
        ],
      })}
    >
      <CreateCustomerForm phoneNoOwner={form.phoneNoOwner} recentPaymentId={search.get("recentPaymentId")} />
    </FormPage>
  );
}
