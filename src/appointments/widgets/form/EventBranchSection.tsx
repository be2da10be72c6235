import { useState } from "react";
import { useTranslation } from "react-i18next";
import { filterByBranchAvailability } from "../../../catalogue/records/filterByBranchAvailability.ts";
import { useServices } from "../../../catalogue/records/useServices.ts";
import { useDateLanguage } from "../../../core/time/useDateLanguage.ts";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { Select } from "../../../design-system/selects/Select.tsx";
import { Toast } from "../../../design-system/toasts/Toast.tsx";
import { listBookableMembers } from "../../../team/records/memberLists.ts";
import { useMembers } from "../../../team/records/useMembers.ts";
import { useAppointmentBranchSelection } from "./useAppointmentBranchSelection.tsx";
import { useBookingEntries, useBookingField, useBookingForm } from "./useBookingForm.ts";

/** Only where the business has several. Another branch takes off the staff and services that it does not have. */
export function EventBranchSection() {
  const { t } = useTranslation();
  const { value, onChange } = useBookingField("branchId");
  const { shouldShowBranchSelection, branchOptions, warningMessage } = useAppointmentBranchSelection(value);
  const takeOff = useTakeOff();
  const [takenOff, setTakenOff] = useState<{ branchId: string; names: string[] }>();
  if (!shouldShowBranchSelection) return null;

  function change(branchId: string) {
    onChange(branchId);
    setTakenOff({ branchId, names: takeOff(branchId) });
  }
  const names = takenOff?.branchId === value ? takenOff?.names.join(", ") : "";
  const branch = branchOptions.find((option) => option.value === value)?.label;
  return (
    <Stack $size="S_100">
      <Select
        isRequired
        label={t("Branch")}
        items={branchOptions}
        selectedKey={value ?? null}
        onSelectionChange={change}
        description={warningMessage}
      />
      {names && (
        <Toast toastId="taken-off" variant="banner" color="warning" iconName="info" hideClose>
          {t("TakenOffByBranch", { branch, names })}
        </Toast>
      )}
    </Stack>
  );
}

/** Answers the names of what it has taken off. Who or what is in no list any more stays, as at its own branch. */
function useTakeOff() {
  const form = useBookingForm();
  const { setStaffs, setServices } = useBookingEntries(form);
  const { getMemberById } = useMembers();
  const { getServiceById } = useServices();
  const language = useDateLanguage();

  return (branchId: string): string[] => {
    const staffs = form.getValues("staffs") ?? [];
    const items = form.getValues("cart.items") ?? [];
    const away = staffs.filter(({ staffId }) => {
      const member = getMemberById(staffId);
      return member && listBookableMembers([member], branchId, language).length === 0;
    });
    const unsold = items.filter(({ id }) => {
      const service = getServiceById(id);
      return service && filterByBranchAvailability([service], branchId).length === 0;
    });
    if (away.length > 0) setStaffs(staffs.filter((staff) => !away.includes(staff)));
    if (unsold.length > 0) setServices(items.filter((item) => !unsold.includes(item)));
    return [...away.map(({ name }) => name), ...unsold.map(({ label }) => label)].flatMap(
      (name) => name || [],
    );
  };
}
