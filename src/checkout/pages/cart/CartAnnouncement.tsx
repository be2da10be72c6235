import { useTranslation } from "react-i18next";
import { LiveRegion } from "../../../design-system/board/announcing/LiveRegion.tsx";
import { useMoney } from "../payment/useMoney.ts";
import { useCheckoutStore } from "../store/useCheckoutStore.ts";

/** Tells screen readers what a press has made of the cart. */
export function CartAnnouncement() {
  const { t } = useTranslation();
  const money = useMoney();
  const { items, evaluatedCart } = useCheckoutStore((state) => state.currentCart);
  return (
    <LiveRegion>
      {`${t("NItemsSelected", { count: items.length })}, ${money(evaluatedCart.totalPayableAmount)}`}
    </LiveRegion>
  );
}
