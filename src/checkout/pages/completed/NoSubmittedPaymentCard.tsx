/*
 * Tells the cashier that no payment has been submitted and offers a button that leads to the
 * checkout menu. It takes no props and reads no sale, so it can stand wherever one is absent.
 */
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";

export function NoSubmittedPaymentCard() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  return (
    <EmptyState
      title={t("NoSubmittedPayment")}
      style={{ margin: "auto" }}
      actions={
        <Button iconName="reload" onPress={() => void navigate(ROUTES.CHECKOUT_MENU)}>
          {t("StartOver")}
        </Button>
      }
    >
      {t("NoSubmittedPaymentDesc")}
    </EmptyState>
  );
}
