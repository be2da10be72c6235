import { useState } from "react";
import { useTranslation } from "react-i18next";
import { logger } from "../../../core/logging/logger.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { nowInSeconds } from "../../../core/time/nowInSeconds.ts";
import { timestampToZonedDateTime, zonedDateTimeToTimestamp } from "../../../core/time/timeValues.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { Calendar } from "../../../design-system/calendars/Calendar.tsx";
import { stopAtUnfinishedField } from "../../../design-system/fields/unfinishedFields.ts";
import { TimeField } from "../../../design-system/times/TimeField.tsx";
import { useCheckoutActions, useCheckoutStore } from "../store/useCheckoutStore.ts";
import { CalculatorDialog } from "./CalculatorDialog.tsx";

export function SelectPaymentDateDialog() {
  const { t } = useTranslation();
  const { timeZone } = useTimeZone();
  const { isTessaroMobile } = useAppContext();
  const actions = useCheckoutActions();
  const checkoutDate = useCheckoutStore((state) => state.currentCart.checkoutDate);
  const [dateTime, setDateTime] = useState(() => readDate(checkoutDate, timeZone));

  function save() {
    if (stopAtUnfinishedField()) return;
    actions.onPaymentDateSelected(zonedDateTimeToTimestamp(dateTime));
    actions.onActiveModalUpdated(null);
  }
  return (
    <CalculatorDialog title={t("SelectPaymentDate")} doneAction={{ label: t("Save"), onPress: save }}>
      <Calendar
        size="medium"
        expand
        aria-label={t("ReceiptDate")}
        value={dateTime}
        onChange={({ year, month, day }) => setDateTime(dateTime.set({ year, month, day }))}
      />
      <TimeField
        label={t("Time")}
        fullWidth
        isMobile={isTessaroMobile}
        value={dateTime}
        onChange={(time) => time && setDateTime(dateTime.set({ hour: time.hour, minute: time.minute }))}
      />
    </CalculatorDialog>
  );
}

function readDate(checkoutDate: number, timeZone: string) {
  try {
    return timestampToZonedDateTime(checkoutDate || nowInSeconds(), timeZone);
  } catch (error) {
    logger.warn("Invalid checkoutDate in SelectPaymentDateDialog:", checkoutDate, error);
    return timestampToZonedDateTime(nowInSeconds(), timeZone);
  }
}
