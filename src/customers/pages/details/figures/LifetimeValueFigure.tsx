/*
 * Shows what the customer has spent in all and lets it be corrected. Unlike the balance, credit
 * and points, it is saved with updateCustomer, as an ordinary field of the customer.
 */
import { useTranslation } from "react-i18next";
import { formatMoney } from "../../../../core/money/formatMoney.ts";
import { InfoPopover } from "../../../../design-system/display/InfoPopover.tsx";
import { callGetCustomer } from "../../../records/customerCalls.ts";
import type { NewStoredValue } from "../../../records/redeemables/useStoredValueWrite.ts";
import { useCustomerDetails } from "../useCustomerDetails.ts";
import { EditableFigure } from "./EditableFigure.tsx";

export function LifetimeValueFigure() {
  const { t } = useTranslation();
  const { business, customer, updateCustomer } = useCustomerDetails();

  async function save(next: NewStoredValue) {
    if (!business || !customer) return;
    const { customerId } = customer;
    // The number on the screen may be old. If it shows 100 but 130 is stored by now, adding 20 has
    // to give 150 and not 120.
    const latest = await callGetCustomer({ businessId: business.businessId, customerId });
    await updateCustomer({ totalSpentLifeTime: next(latest.totalSpentLifeTime ?? 0) });
  }
  return (
    <EditableFigure
      field="totalSpentLifeTime"
      isNeverRow
      label={t("LifetimeValue")}
      hotspot={<InfoPopover description={t("LifetimeValueExplanation")} />}
      onSubmit={save}
    >
      {formatMoney(customer?.totalSpentLifeTime, business?.currency)}
    </EditableFigure>
  );
}
