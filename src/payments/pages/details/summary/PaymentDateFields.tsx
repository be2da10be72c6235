import { useTranslation } from "react-i18next";
import { useTimeZone } from "../../../../core/time/useTimeZone.ts";
import { TimestampDatePicker } from "../../../../design-system/dates/TimestampDatePicker.tsx";
import { TimeOfDayField } from "../../../../design-system/times/TimeOfDayField.tsx";
import { usePaymentField } from "../usePaymentEditForm.ts";

export function PaymentDateFields() {
  const { t } = useTranslation();
  const { timeZone } = useTimeZone();
  const { value = null, onChange, isDisabled, errorMessage } = usePaymentField("createdAt");
  return (
    <>
      <TimestampDatePicker
        label={t("PaymentDateDate")}
        isRequired
        allowsEmpty
        fullWidth
        value={value}
        onChange={onChange}
        isDisabled={isDisabled}
        errorMessage={errorMessage}
      />
      <TimeOfDayField
        label={t("PaymentDateTime")}
        fullWidth
        value={value}
        timeZone={timeZone}
        isDisabled={isDisabled}
        onChange={(time) => onChange(time && time - (time % 60))}
      />
    </>
  );
}
