import { FormProvider } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { useNavigate, useSearchParams } from "react-router";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import { buildCustomerDetailsLink } from "../../../core/addresses/customerLinks.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { useCanUserAccessThisPage } from "../../../core/permissions/useAccess.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import type { ButtonSize } from "../../../design-system/buttons/ButtonProps.ts";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { ButtonsGroup } from "../../../design-system/overlays/ButtonsGroup.tsx";
import { useGlobalToasts } from "../../../shell/frame/useGlobalToasts.ts";
import { NoAccessPage } from "../../../shell/header/NoAccessPage.tsx";
import { PageHeader } from "../../../shell/header/PageHeader.tsx";
import { PageLayout } from "../../../shell/header/PageLayout.tsx";
import { CreateAnotherMessage } from "../../../shell/share/CreateAnotherMessage.tsx";
import { useCustomerForm } from "../../widgets/form/useCustomerForm.ts";
import { CreateCustomerForm } from "./CreateCustomerForm.tsx";

const HREF = ROUTES.CUSTOMER_CREATE;

export function CreateCustomerPage() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const [search] = useSearchParams();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { canEdit } = useCanUserAccessThisPage({ href: HREF });
  const { addToast } = useGlobalToasts();
  const form = useCustomerForm({ onCustomerCreated: openProfile });
  const { formMethods, isReallyDirty, isCancelDisabled, isSubmitDisabled, isSaving, onCancel, onSubmit } =
    form;

  function openProfile({ customerId }: Customer) {
    const formName = t("Customer");
    addToast({
      toastId: createRandomId(),
      color: "success",
      iconName: "successful",
      title: t("FormSaved", { formName }),
      children: (
        <CreateAnotherMessage message={t("FormSuccessfullySaved", { formName })} createAnotherHref={HREF} />
      ),
      dismissOnRouteChange: false,
    });
    void navigate(buildCustomerDetailsLink(customerId), { replace: true });
  }

  const drawActions = ($size: ButtonSize) => (
    <ButtonsGroup>
      <Button $size={$size} isDisabled={isCancelDisabled} onPress={onCancel}>
        {t("Cancel")}
      </Button>
      <SolidButton
        $size={$size}
        $color="brand"
        isDisabled={isSubmitDisabled}
        $isLoading={isSaving}
        onPress={onSubmit}
      >
        {t("Save")}
      </SolidButton>
    </ButtonsGroup>
  );

  return (
    <PageLayout
      href={HREF}
      headerSlot={
        <PageHeader
          variant="form"
          title={t("CreateFieldd", { field: t("Customer") })}
          breadcrumbs={{
            items: [
              { label: t("Customers"), href: ROUTES.CUSTOMERS },
              { label: t("Create"), href: HREF },
            ],
          }}
          actionsSlot={canEdit && !isSmallScreen && drawActions("medium")}
        />
      }
      unsavedChanges={{
        isVisible: canEdit && isReallyDirty,
        children: t("UnsavedChanges"),
        actions: drawActions("small"),
      }}
    >
      {canEdit ? (
        <FormProvider {...formMethods}>
          <CreateCustomerForm {...form} recentPaymentId={search.get("recentPaymentId")} />
        </FormProvider>
      ) : (
        <NoAccessPage />
      )}
    </PageLayout>
  );
}
