import clsx from "clsx";
import { useTranslation } from "react-i18next";
import { PressArea } from "../../../design-system/behaviour/PressArea.tsx";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { Icon } from "../../../design-system/icons/Icon.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { useCheckoutActions, useCheckoutStore } from "../store/useCheckoutStore.ts";
import styles from "./cart.module.css";

export function CartCustomerCard() {
  const { t } = useTranslation();
  const actions = useCheckoutActions();
  const customer = useCheckoutStore((state) => state.currentCart.customer);
  if (!customer) {
    return (
      <PressArea
        className={clsx(styles.customer, styles.noCustomer)}
        onPress={() => actions.onActiveModalUpdated("select-customer")}
      >
        <Icon iconName="plus" />
        <Text>{t("AddCustomer")}</Text>
      </PressArea>
    );
  }
  const name = customer.customerName || "-";
  return (
    <PressArea
      className={styles.customer}
      aria-label={`${t("Customer")} ${name}`}
      onPress={() => actions.onCustomerCardClicked()}
    >
      <div className={styles.words}>
        <Text $preset="subtitle">{t("Customer")}</Text>
        <Text $preset="h4" $clampTextRow={1}>
          {name}
        </Text>
      </div>
      <IconButton
        iconName="userMinus"
        className={styles.remove}
        aria-label={t("RemoveCustomerFromCart")}
        onPress={() => actions.onCustomerDeselected()}
      />
    </PressArea>
  );
}
