import { useTranslation } from "react-i18next";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import type { useBillplzSettings } from "../../records/useBillplzSettings.ts";
import { useFailureToast } from "./useFailureToast.ts";

export function BillplzDisconnectButton({ account }: { account: ReturnType<typeof useBillplzSettings> }) {
  const { t } = useTranslation();
  const tellFailure = useFailureToast(t("BillPlz"));
  const { isUpdating, disconnect } = account;
  return (
    <SolidButton
      $size="small"
      $color="danger"
      isDisabled={isUpdating}
      onPress={() => void disconnect().catch(tellFailure)}
    >
      {t(isUpdating ? "Updating" : "Disconnect")}
    </SolidButton>
  );
}
