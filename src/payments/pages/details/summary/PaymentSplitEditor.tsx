import { useTranslation } from "react-i18next";
import { PAYMENT_METHOD } from "../../../../../contracts/payments.ts";
import type { Payment, SubPayment } from "../../../../../contracts/records/Payment.ts";
import { useRewardPrograms } from "../../../../catalogue/records/useRewardPrograms.ts";
import { DEFAULT_PAYMENT_METHODS } from "../../../../checkout/records/paymentMethods.ts";
import { formatMoney } from "../../../../core/money/formatMoney.ts";
import { Button } from "../../../../design-system/buttons/Button.tsx";
import { IconButton } from "../../../../design-system/buttons/IconButton.tsx";
import { Stack } from "../../../../design-system/layout/Stack.tsx";
import { NumberField } from "../../../../design-system/numbers/NumberField.tsx";
import { LARGEST_AMOUNT } from "../../../../design-system/numbers/numberTexts.ts";
import { Select } from "../../../../design-system/selects/Select.tsx";
import { Text } from "../../../../design-system/typography/Text.tsx";
import {
  createCashLine,
  findMismatch,
  findPointsRate,
  getPayableTotal,
  isPaidWithPoints,
  sumLines,
  withAmount,
  withCashTendered,
  withFraction,
  withMethod,
  withStoredValue,
} from "../../../records/paymentLines.ts";
import { useNamePaymentMethod } from "../../../records/useNamePaymentMethod.ts";
import { BreakdownLine } from "../BreakdownLine.tsx";
import { usePaymentCurrency } from "../usePaymentCurrency.ts";
import { usePaymentField } from "../usePaymentEditForm.ts";
import styles from "./summary.module.css";

/** How the amount was split over the methods. Lines that do not add up are pointed out, and saved only as they were recorded. */
export function PaymentSplitEditor({ payment }: { payment: Payment }) {
  const { t } = useTranslation();
  const currency = usePaymentCurrency();
  const { value: lines = [], onChange, ref } = usePaymentField("payments");
  const putLines = (changed: SubPayment[]) => onChange(withFraction(payment, changed, currency));
  const pointsRate = findPointsRate(
    payment,
    useRewardPrograms().getRewardProgramById(payment.rewardProgramId),
  );
  const isPaidBack = getPayableTotal(payment) < 0;
  // A deposit that was paid on the website has no lines, and its method stands on the payment itself.
  const mismatch = lines.length > 0 && findMismatch(payment, lines, currency);
  return (
    <Stack $size="S_150" className={styles.split}>
      <Text $preset="h5">{t("PaymentMethods")}</Text>
      {[...lines.entries()].map(([place, line]) => (
        <SplitRow
          key={`${line.id} ${place}`}
          line={line}
          isFirst={place === 0}
          takesPoints={pointsRate !== undefined && !isPaidBack}
          isPaidBack={isPaidBack}
          onChange={(changed) => putLines(lines.with(place, withStoredValue(changed, payment, pointsRate)))}
          onRemove={lines.length > 1 ? () => putLines(lines.toSpliced(place, 1)) : undefined}
        />
      ))}
      <Button iconName="add" onPress={() => putLines([...lines, createCashLine()])}>
        {t("AddPaymentMethod")}
      </Button>
      <BreakdownLine title={t("Total")} amount={sumLines(lines)} preset="h5" />
      {mismatch && (
        // A refused save leads here.
        <div ref={ref} role="status" tabIndex={-1}>
          <Text $preset="pSmall" $colorTheme="danger">
            {t("PaymentTotalMismatch", {
              expected: formatMoney(mismatch.expected, currency),
              difference: formatMoney(mismatch.difference, currency),
            })}
          </Text>
        </div>
      )}
    </Stack>
  );
}

interface SplitRowProps {
  line: SubPayment;
  isFirst: boolean;
  /** Without a rate nobody could say how many points an amount costs. Nor does money go back in points. */
  takesPoints: boolean;
  /** The deposit was larger than the bill. */
  isPaidBack: boolean;
  onChange: (line: SubPayment) => void;
  onRemove: (() => void) | undefined;
}

const METHODS = DEFAULT_PAYMENT_METHODS.map(({ referenceId }) => ({
  value: referenceId,
  i18nLabel: referenceId,
}));

const AMOUNT = {
  minValue: 0,
  maxValue: LARGEST_AMOUNT,
  inputMode: "decimal",
  // Millions of rupiah leave no room for the symbol on a phone.
  shadowTextFront: "",
  fullWidth: true,
} as const;

function SplitRow({ line, isFirst, takesPoints, isPaidBack, onChange, onRemove }: SplitRowProps) {
  const { t } = useTranslation();
  const nameMethod = useNamePaymentMethod();
  const amountLooks = { ...AMOUNT, currency: usePaymentCurrency() };
  const { paymentMethod, total = 0, cashTendered = 0, cashChange = 0, rewardPtsRedempted = 0 } = line;
  const label = (text: string) => (isFirst ? { label: text } : { "aria-label": text });
  return (
    <div className={styles.row}>
      <Select
        {...label(t("PaymentMethod"))}
        items={METHODS.map((item) => ({
          ...item,
          isDisabled:
            (item.value === PAYMENT_METHOD.REWARD_PTS && !takesPoints) ||
            (item.value === PAYMENT_METHOD.REDEMPTION && isPaidBack),
        }))}
        // A method of the business's own is not offered, and shows until another is chosen.
        placeholder={nameMethod(line)}
        selectedKey={METHODS.some(({ value }) => value === paymentMethod) ? paymentMethod : null}
        onSelectionChange={(method) => onChange(withMethod(line, method))}
        popoverWidth={200}
        fullWidth
      />
      <NumberField
        {...amountLooks}
        {...label(t("Amount"))}
        // The number pad of some phones has no minus.
        {...(isPaidBack && { minValue: undefined, inputMode: "text" })}
        value={total}
        onChange={(amount) => onChange(withAmount(line, amount))}
      />
      {onRemove && (
        <IconButton
          className={styles.remove}
          iconName="delete"
          $size="small"
          $color="danger"
          aria-label={t("Delete")}
          onPress={onRemove}
        />
      )}
      {isPaidWithPoints(line) && (
        <Text $preset="pSmall" $colorTheme="subtle" className={styles.points}>
          {`${rewardPtsRedempted.toLocaleString()} ${t("pts")}`}
        </Text>
      )}
      {paymentMethod === PAYMENT_METHOD.CASH && (
        <div className={styles.cash}>
          <NumberField
            {...amountLooks}
            label={t("CashTendered")}
            value={cashTendered}
            onChange={(tendered) => onChange(withCashTendered(line, tendered))}
          />
          <NumberField {...amountLooks} label={t("Changes")} value={cashChange} isDisabled />
        </div>
      )}
    </div>
  );
}
