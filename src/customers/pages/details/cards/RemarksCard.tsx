/*
 * Shows the customer's note and, to those who may edit, a button for changing it. The button only
 * names the note dialog as the active one in the shared store; nothing is edited within the card.
 */
import { useTranslation } from "react-i18next";
import { IconButton } from "../../../../design-system/buttons/IconButton.tsx";
import { Card } from "../../../../design-system/cards/Card.tsx";
import { Skeleton } from "../../../../design-system/loader/Skeleton.tsx";
import { Text } from "../../../../design-system/typography/Text.tsx";
import { CUSTOMER_DETAILS_MODAL } from "../createCustomerDetailsStore.ts";
import { useCustomerDetails } from "../useCustomerDetails.ts";
import styles from "./cards.module.css";

export function RemarksCard() {
  const { t } = useTranslation();
  const { customer, isLoading, canEdit, store } = useCustomerDetails();

  function drawRemarks() {
    // Asked first, because a customer not yet read has no note either and would seem to have no
    // remarks.
    if (isLoading) return <Skeleton size="xlarge" />;
    if (customer?.note) return <Text className={styles.remarks}>{customer.note}</Text>;
    return (
      <Text $colorTheme="subtle">
        <em>{t("NoFieldYett", { field: t("remarks") })}</em>
      </Text>
    );
  }
  // The button cannot be pressed while loading, when there is no note yet that could be edited.
  return (
    <Card
      header={t("Remarks")}
      headerAction={
        canEdit && (
          <IconButton
            iconName="edit"
            $size="small"
            aria-label={t("EditFieldd", { field: t("Remarks") })}
            isDisabled={isLoading}
            onPress={() => store.getState().onActiveModalUpdated(CUSTOMER_DETAILS_MODAL.NOTE)}
          />
        )
      }
    >
      {drawRemarks()}
    </Card>
  );
}
