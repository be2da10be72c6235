/*
 * Binds the birthday of a customer's form to a date picker. The value, the change handler and the
 * error come from the form, and the picker may stay empty or be cleared, as a birthday is
 * optional.
 */
import { useTranslation } from "react-i18next";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { TimestampDatePicker } from "../../../design-system/dates/TimestampDatePicker.tsx";
import { useCustomerField } from "./useCustomerField.ts";

export function CustomerBirthdayField() {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { value, onChange, errorMessage } = useCustomerField("birthday", "Birthday");
  return (
    <TimestampDatePicker
      optional
      allowsEmpty
      clearable
      label={t("Birthday")}
      value={value}
      onChange={onChange}
      isMobile={isSmallScreen}
      errorMessage={errorMessage}
    />
  );
}
