import { useTranslation } from "react-i18next";
import { Select } from "../../../design-system/selects/Select.tsx";
import { useAppointmentBranchSelection } from "./useAppointmentBranchSelection.tsx";
import { useBookingField } from "./useBookingForm.ts";

/** Only where the business has several. */
export function EventBranchSection() {
  const { t } = useTranslation();
  const { value, onChange } = useBookingField("branchId");
  const { shouldShowBranchSelection, branchOptions, warningMessage } = useAppointmentBranchSelection(value);
  if (!shouldShowBranchSelection) return null;
  return (
    <Select
      isRequired
      label={t("Branch")}
      items={branchOptions}
      selectedKey={value ?? null}
      onSelectionChange={onChange}
      description={warningMessage}
    />
  );
}
