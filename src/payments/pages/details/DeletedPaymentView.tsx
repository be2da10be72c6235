/*
 * Fills the page with the news that a payment is deleted, advice on preventing deletion, and two
 * ways on: to the payments and to the team page. It takes no props and reads no payment, so it can
 * be drawn when no record is left.
 */
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { ToastBanner } from "../../../design-system/toasts/ToastBanner.tsx";

export function DeletedPaymentView() {
  const { t } = useTranslation();
  // navigate may return a promise; the buttons drop it with void, as nothing here depends on its
  // end.
  const navigate = useNavigate();
  return (
    <EmptyState
      variant="full-page"
      title={t("PaymentDeleted")}
      actions={
        <Stack $size="S_150" style={{ maxWidth: 440, textAlign: "start" }}>
          <ToastBanner toastId="prevent-deletion" color="information" title={t("PreventDeletion")} hideClose>
            {t("PreventPaymentDeletionDescription")}
          </ToastBanner>
          <Button onPress={() => void navigate(ROUTES.PAYMENTS)}>{t("BackToPayments")}</Button>
          <SolidButton onPress={() => void navigate(ROUTES.TEAM)}>{t("ManageTeamPermissions")}</SolidButton>
        </Stack>
      }
    >
      {t("PaymentDeletedDescription")}
    </EmptyState>
  );
}
