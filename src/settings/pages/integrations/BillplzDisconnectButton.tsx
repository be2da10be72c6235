/*
 * Disconnects Billplz through the account object handed in, so the button works on the same hook
 * result as the row or page around it. It is disabled while that account is updating, and a
 * rejected disconnect ends in a failure toast.
 */
import { useTranslation } from "react-i18next";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { useFailureToast } from "../../../shell/record/useFailureToast.ts";
import type { useBillplzSettings } from "../../records/useBillplzSettings.ts";

export function BillplzDisconnectButton({ account }: { account: ReturnType<typeof useBillplzSettings> }) {
  const { t } = useTranslation();
  const tellFailure = useFailureToast();
  const { isUpdating, disconnect } = account;
  const title = t("FormSaveFailed", { formName: t("BillPlz") });
  return (
    <SolidButton
      $size="small"
      $color="danger"
      isDisabled={isUpdating}
      onPress={() => void disconnect().catch((failure) => tellFailure(title, failure))}
    >
      {t(isUpdating ? "Updating" : "Disconnect")}
    </SolidButton>
  );
}
