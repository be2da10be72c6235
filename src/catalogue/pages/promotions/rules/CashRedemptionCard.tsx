/*
 * Lets a reward programme's points be redeemed as a cash discount and, once that is ticked, asks
 * for the rate. Both values live in the surrounding form and are reached through useField, so the
 * card holds no state of its own. Unticking takes the rate field off the screen.
 */
import { useTranslation } from "react-i18next";
import type { RewardProgram } from "../../../../../contracts/records/RewardProgram.ts";
import { DEFAULT_CURRENCY } from "../../../../../rules/currencies.ts";
import { isNullishOrNaN, roundTo2 } from "../../../../core/values/numbers.ts";
import { Card } from "../../../../design-system/cards/Card.tsx";
import { Checkbox } from "../../../../design-system/choices/Checkbox.tsx";
import { useField } from "../../../../design-system/forms/useField.ts";
import { Stack } from "../../../../design-system/layout/Stack.tsx";
import { NumberField } from "../../../../design-system/numbers/NumberField.tsx";
import { useBusinessCurrency } from "../../../../payments/records/useBusinessCurrency.ts";

export function CashRedemptionCard() {
  const { t } = useTranslation();
  const redeemable = useField<RewardProgram, "redeemableAsCashDiscount">("redeemableAsCashDiscount");
  return (
    <Card header={t("CashRedemptionConfiguration")}>
      <Stack>
        <Checkbox isSelected={redeemable.value ?? false} onChange={redeemable.onChange}>
          {t("RedeemableAsCashDiscount")}
        </Checkbox>
        {redeemable.value && <RateField />}
      </Stack>
    </Card>
  );
}

function RateField() {
  const { t } = useTranslation();
  // An empty currency code falls back to the default too, because of || instead of ??.
  const currency = (useBusinessCurrency() || DEFAULT_CURRENCY).toUpperCase();
  const { value, ...field } = useField<RewardProgram, "pointToCashRate">("pointToCashRate");
  // The rate is points per unit of cash, and the description shows it both ways: 20 gives a point
  // value of 20 and a cash value of 1 / 20 = 0.05. A rate of 0 stays 0 there, since the && stops
  // before the division.
  const rate = Number(value);
  return (
    <NumberField
      {...field}
      value={value ?? null}
      fullWidth
      minValue={0}
      label={t("PointToCashRate")}
      placeholder={t("EnterRate")}
      description={
        isNullishOrNaN(value)
          ? t("PointToCashRateNullDesc", { currency })
          : t("PointToCashRateDesc", {
              currency,
              pointValue: roundTo2(rate),
              cashValue: rate && roundTo2(1 / rate),
            })
      }
    />
  );
}
