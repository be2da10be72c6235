/*
 * Lays out the cards in which a new customer is typed in, below a banner when the page was opened
 * with a payment id. It keeps no form state and gives the field components no values or handlers:
 * CreateCustomerPage draws it inside FormPage, which is given the form. Only the owner of an
 * already known phone number and the payment id come in as props.
 */
import { useTranslation } from "react-i18next";
import { buildCustomerDetailsLink } from "../../../core/addresses/customerLinks.ts";
import { Card } from "../../../design-system/cards/Card.tsx";
import { Link } from "../../../design-system/links/Link.tsx";
import { Toast } from "../../../design-system/toasts/Toast.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { formatPaymentId } from "../../../payments/records/paymentTexts.ts";
import { CustomAttributesFields } from "../../widgets/attributes/CustomAttributesFields.tsx";
import { useActiveCustomerAttributes } from "../../widgets/attributes/useActiveCustomerAttributes.ts";
import { AddressesFieldArray } from "../../widgets/form/AddressesFieldArray.tsx";
import { CustomerFormFields } from "../../widgets/form/CustomerFormFields.tsx";
import { PhoneNoOwner } from "../../widgets/form/PhoneNoOwner.tsx";
import type { useCustomerForm } from "../../widgets/form/useCustomerForm.ts";
import styles from "./CreateCustomerForm.module.css";

/**
 * The owner's type is taken from what the form hook returns, so a change there shows up here as a
 * type error instead of going unnoticed.
 */
type CreateCustomerFormProps = Pick<ReturnType<typeof useCustomerForm>, "phoneNoOwner"> & {
  /** Of the walk-in who is being registered after paying. */
  recentPaymentId: string | null;
};

export function CreateCustomerForm({ phoneNoOwner, recentPaymentId }: CreateCustomerFormProps) {
  const { t } = useTranslation();
  // The error is needed beside the list: without attributes the card is left out, but a failed
  // reading also gives an empty list, and then the card has to stay.
  const { attributes, error } = useActiveCustomerAttributes();
  // A payment id of null draws no banner. An owner without a name is shown as "-", since a link
  // without any text could not be seen or pressed.
  return (
    <>
      {recentPaymentId && (
        <Toast toastId="" variant="banner" hideClose color="brand" title={t("PaymentStaysWithoutCustomer")}>
          <Text>
            {t("PaymentId")}: {"\u00a0"}
            <em>{formatPaymentId(recentPaymentId)}</em>
          </Text>
          <Text>{t("PaymentStaysWithoutCustomerDesc")}</Text>
        </Toast>
      )}
      <div className={styles.cards}>
        <Card header={t("Details")}>
          <CustomerFormFields
            phoneWarning={
              phoneNoOwner && (
                <PhoneNoOwner>
                  <Link inline size="small" href={buildCustomerDetailsLink(phoneNoOwner.customerId)}>
                    {phoneNoOwner.customerName || "-"}
                  </Link>
                </PhoneNoOwner>
              )
            }
          />
        </Card>
        {(attributes.length > 0 || error) && (
          <div className={styles.attributes}>
            <Card header={t("CustomAttributes")}>
              <CustomAttributesFields />
            </Card>
          </div>
        )}
        <div className={styles.addresses}>
          <Card header={t("Addresses")}>
            <AddressesFieldArray />
          </Card>
        </div>
      </div>
    </>
  );
}
