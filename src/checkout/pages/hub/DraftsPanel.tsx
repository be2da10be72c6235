import { useTranslation } from "react-i18next";
import { Item } from "react-stately/Item";
import type { CheckoutCart } from "../../../../contracts/records/CheckoutCart.ts";
import { formatMoney } from "../../../core/money/formatMoney.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { SelectableList } from "../../../design-system/lists/SelectableList.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";
import { useCheckoutActions, useCheckoutStore } from "../store/useCheckoutStore.ts";
import type { useDrafts } from "../useDrafts.ts";
import { HubPanel } from "./HubPanel.tsx";
import styles from "./hub.module.css";

export interface DraftsPanelProps {
  drafts: ReturnType<typeof useDrafts>;
}

export function DraftsPanel({ drafts }: DraftsPanelProps) {
  const { t } = useTranslation();
  const actions = useCheckoutActions();
  const selectedIds = useCheckoutStore((state) => state.selectedShelvedCartIds);
  const carts = drafts.data;
  const listedIds = carts.map(({ cartId }) => cartId);
  // A ticked cart may have been paid in the meantime.
  const tickedIds = listedIds.filter((cartId) => selectedIds.includes(cartId));
  const field = t("Order").toLowerCase();
  const openMenu = () => actions.onCreateNewOrderButtonClicked();
  return (
    <HubPanel
      isWide
      title={t("Drafts")}
      description={t("DraftsDesc")}
      isLoading={drafts.isLoading}
      error={drafts.error}
      onRetry={drafts.refetch}
      actions={
        <>
          {tickedIds.length > 0 && (
            <IconButton
              iconName="delete"
              $color="danger"
              extraTouchPadding
              buttonName={t("Delete")}
              $isLoading={drafts.isDeletting}
              onPress={() => drafts.deleteShelvedCarts(tickedIds)}
            />
          )}
          <SolidButton $size="small" $color="brand" iconName="plus" onPress={openMenu}>
            {t("NewOrder")}
          </SolidButton>
        </>
      }
      emptyState={
        carts.length === 0 && (
          <EmptyState
            title={t("NoFieldYett", { field: t("orders") })}
            actions={
              <Button iconName="plus" onPress={openMenu}>
                {t("CreateFieldd", { field })}
              </Button>
            }
          >
            {t("AddYourFirstFieldd", { field })}
          </EmptyState>
        )
      }
    >
      <SelectableList
        aria-label={t("Drafts")}
        showDivider
        selectionMode="multiple"
        selectedKeys={tickedIds}
        onSelectionChange={(keys) =>
          actions.onShelvedCartSelected(keys === "all" ? listedIds : [...keys].map(String))
        }
      >
        {carts.map((cart) => (
          <Item key={cart.cartId} textValue={cart.customer?.customerName || t("Guest")}>
            <SavedCartRow cart={cart} />
          </Item>
        ))}
      </SelectableList>
    </HubPanel>
  );
}

function SavedCartRow({ cart }: { cart: CheckoutCart }) {
  const { t } = useTranslation();
  const { formatTime } = useTimeZone();
  const currency = useBusinessCurrency();
  const actions = useCheckoutActions();
  const name = cart.customer?.customerName || t("Guest");

  return (
    <div className={styles.row}>
      <div className={styles.words}>
        <Text $preset="subtitle">
          {formatTime({ timestamp: cart.checkoutDate, format: DATE_FORMAT.FRIENDLY_DATE_TIME })}
        </Text>
        <Text $preset="h5" $clampTextRow={1}>
          {name}
        </Text>
        <Text $preset="subtitle">{t("Itemss", { countStr: cart.items?.length ?? 0 })}</Text>
      </div>
      <Text $preset="h5" className={styles.amount}>
        {formatMoney(cart.evaluatedCart?.totalPayableAmount, currency)}
      </Text>
      <IconButton
        iconName="forward"
        extraTouchPadding
        aria-label={t("ContinueCartOf", { name })}
        onPress={() => void actions.onShelvedCartContinue(cart)}
      />
    </div>
  );
}
