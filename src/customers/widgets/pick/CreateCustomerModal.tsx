/*
 * A dialog with the customer form for places that need a customer at once. It ends in
 * onCustomerCreated by one of two ways: a save, or a press on the link that offers the customer
 * who already has the number typed. The form's state and the saving lie in useCustomerForm, and
 * the fields reach them through FormProvider.
 */
import { FormProvider } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import { LinkButton } from "../../../design-system/buttons/LinkButton.tsx";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { MobilePaddingDialog } from "../../../design-system/display/formHelpers/MobilePaddingDialog.tsx";
import { SubmitForm } from "../../../design-system/forms/SubmitForm.tsx";
import { FooterButtonsGroup } from "../../../design-system/overlays/FooterButtonsGroup.tsx";
import { Overlay } from "../../../design-system/overlays/Overlay.tsx";
import { FailureBanner } from "../../../design-system/toasts/FailureBanner.tsx";
import { useSaveEnd } from "../../../shell/record/useSaveEnd.ts";
import { CustomAttributesSection } from "../attributes/CustomAttributesSection.tsx";
import { CustomerBirthdayField } from "../form/CustomerBirthdayField.tsx";
import { CustomerEmailField } from "../form/CustomerEmailField.tsx";
import { CustomerGenderField } from "../form/CustomerGenderField.tsx";
import { CustomerNameField } from "../form/CustomerNameField.tsx";
import { CustomerPhoneField } from "../form/CustomerPhoneField.tsx";
import { PhoneNoOwner } from "../form/PhoneNoOwner.tsx";
import { useCustomerForm } from "../form/useCustomerForm.ts";

export interface CreateCustomerModalProps {
  isOpen: boolean;
  /**
   * Called when the user dismisses the dialog; neither way of getting a customer calls it here.
   */
  setOpen: (isOpen: boolean) => void;
  /** Gets the new customer, or the one who turned out to be there already. The caller closes the dialog. */
  onCustomerCreated: (customer: Customer) => void;
}

/** Makes a customer on the spot. Each time that it opens it begins anew, so that nobody gets another one's number. */
export const CreateCustomerModal = (props: CreateCustomerModalProps) =>
  props.isOpen && <OpenModal {...props} />;

/**
 * Holds the form state, which is why it must be a component that goes away on closing.
 */
function OpenModal({ setOpen, onCustomerCreated }: CreateCustomerModalProps) {
  const { t } = useTranslation();
  // The save hands its customer to goOn, and so to the same callback that the link below calls
  // directly. The link saves nothing: what was typed is left behind and the existing customer is
  // chosen.
  const { formMethods, phoneNoOwner, isSaving, failure, onSubmit } = useCustomerForm(
    useSaveEnd<Customer>({ formName: t("Customer"), hasOwnToast: true, goOn: onCustomerCreated }),
  );
  // The dialog cannot be dismissed during a save, so the form is still there when the result or a
  // failure arrives. The button in the footer lies outside the form, so it and SubmitForm are both
  // given onSubmit. An owner without a name, be it missing or empty, is offered as "-", so the
  // link has something to show.
  return (
    <Overlay
      isOpen
      setOpen={setOpen}
      header={t("CreateNewField", { field: t("Customer") })}
      isDismissable={!isSaving}
      footer={
        <FooterButtonsGroup>
          <SolidButton $color="brand" $isLoading={isSaving} onPress={onSubmit}>
            {t("Create")}
          </SolidButton>
        </FooterButtonsGroup>
      }
    >
      <MobilePaddingDialog>
        <FormProvider {...formMethods}>
          <SubmitForm onSubmit={onSubmit}>
            <CustomerNameField autoFocus />
            <CustomerPhoneField
              warning={
                phoneNoOwner && (
                  <PhoneNoOwner>
                    <LinkButton $size="small" $removePaddings onPress={() => onCustomerCreated(phoneNoOwner)}>
                      {t("ChooseCustomer", { name: phoneNoOwner.customerName || "-" })}
                    </LinkButton>
                  </PhoneNoOwner>
                )
              }
            />
            <CustomerGenderField />
            <CustomerEmailField />
            <CustomerBirthdayField />
            <CustomAttributesSection />
            <FailureBanner failure={failure} />
          </SubmitForm>
        </FormProvider>
      </MobilePaddingDialog>
    </Overlay>
  );
}
