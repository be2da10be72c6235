/*
 * Shows the reward points and lets staff change them with the stored value write for "rewardPts".
 * They are a bare number without a currency, and missing points read as 0.
 */
import { useTranslation } from "react-i18next";
import { useStoredValueWrite } from "../../../records/redeemables/useStoredValueWrite.ts";
import { useCustomerDetails } from "../useCustomerDetails.ts";
import { EditableFigure } from "./EditableFigure.tsx";
import { useStoredValueOwner } from "./useStoredValueOwner.ts";

export function RewardPointsFigure() {
  const { t } = useTranslation();
  const { customer } = useCustomerDetails();
  const { mutateAsync } = useStoredValueWrite(useStoredValueOwner(), "rewardPts");
  return (
    <EditableFigure field="rewardPts" iconName="rewardPts" label={t("RewardPts")} onSubmit={mutateAsync}>
      {customer?.rewardPts ?? 0}
    </EditableFigure>
  );
}
