/*
 * Shows the values a customer has in the fields that the business defined itself. The
 * configuration of these fields sets their order, and the customer's record supplies the values.
 */
import { useTranslation } from "react-i18next";
import { Card } from "../../../../design-system/cards/Card.tsx";
import { Skeleton } from "../../../../design-system/loader/Skeleton.tsx";
import { ReadingFailure } from "../../../../design-system/toasts/ReadingFailure.tsx";
import { readAttributeEntry } from "../../../records/attributeValues.ts";
import { useCustomerAttributeConfig } from "../../../records/useCustomerAttributeConfig.ts";
import { FilledAttributeValue } from "../../../widgets/attributes/FilledAttributeValue.tsx";
import { useCustomerDetails } from "../useCustomerDetails.ts";
import styles from "./cards.module.css";

/** The business's own fields of which the customer has a value. It is left out only once they are known to be none. */
export function CustomAttributesCard() {
  const { t } = useTranslation();
  const { business, customer } = useCustomerDetails();
  const { attributeConfig, error, refetch } = useCustomerAttributeConfig(business?.businessId);
  // Stays undefined until the configuration is there, which is not the same as an empty list.
  // Returning an empty array drops a field without a value, and a filled one goes on together with
  // its value.
  const filled = attributeConfig?.attributes.flatMap((attribute) => {
    const { value } = readAttributeEntry(customer?.customAttributes?.[attribute.attributeId ?? ""]);
    return isEmpty(value) ? [] : { attribute, value };
  });
  // While the list is undefined this is not true, so the card stays and shows a skeleton or the
  // failure.
  if (filled?.length === 0) return null;

  function drawValues() {
    if (error) return <ReadingFailure failure={error} onRetry={refetch} />;
    if (!filled) return <Skeleton size="xlarge" />;
    return (
      <div className={styles.values}>
        {filled.map((entry) => (
          <FilledAttributeValue key={entry.attribute.attributeId} {...entry} />
        ))}
      </div>
    );
  }
  return (
    <div className={styles.attributes}>
      <Card header={t("CustomAttributes")}>{drawValues()}</Card>
    </div>
  );
}

/**
 * Zero and false are values too and are shown. A plain test for truth would drop them.
 */
const isEmpty = (value: unknown) =>
  value === undefined || value === null || value === "" || (Array.isArray(value) && value.length === 0);
