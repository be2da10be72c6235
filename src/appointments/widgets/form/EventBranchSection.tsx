/*
 * Lets the person choose the booking's branch and adapts staff and services to it. Each change
 * first undoes what the previous change took off, then takes off what the new branch lacks, and
 * keeps a record with the names and a way back. That record lives in this component's state, so it
 * is gone once the component unmounts. The banner with the names is drawn from it.
 */
import { replaceEqualDeep } from "@tanstack/react-query";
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
import type { BookingSlot } from "../../records/BookingFormValues.ts";
import { useAppointmentBranchSelection } from "./useAppointmentBranchSelection.tsx";
import { AS_EDIT, useBookingEntries, useBookingField, useBookingForm } from "./useBookingForm.ts";

/**
 * What one change of branch removed, and the way to undo it.
 */
interface TakenOff {
  branchId: string;
  names: string[];
  /**
   * Works with the values captured at the time of the change, and compares them with the form when
   * it is called.
   */
  putBack: () => void;
}

/** Only where the business has several. Another branch takes off the staff and services that it does not have. */
export function EventBranchSection() {
  const { t } = useTranslation();
  const { value, onChange } = useBookingField("branchId");
  const { shouldShowBranchSelection, branchOptions, warningMessage } = useAppointmentBranchSelection(value);
  const takeOff = useTakeOff();
  const [takenOff, setTakenOff] = useState<TakenOff>();
  if (!shouldShowBranchSelection) return null;

  function change(branchId: string) {
    onChange(branchId);
    // Whoever chose a wrong branch finds everything as it was.
    takenOff?.putBack();
    // Must follow putBack, as it takes its snapshot from the form. Going from branch A to B to C,
    // the entries that B lacked are back before C is checked, so C loses only what C itself does
    // not have.
    setTakenOff(takeOff(branchId));
  }
  // The names count only while the form is still at the branch they were taken off for; if the
  // branch is set from elsewhere, the banner goes.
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

/**
 * Both readings below unpack the values by position, so this order must match theirs.
 */
const FIELDS = ["subType", "staffs", "cart.items", "slot"] as const;

/** Who or what is in no list any more stays, as at its own branch. */
function useTakeOff() {
  const form = useBookingForm();
  const { setStaffs, setServices } = useBookingEntries(form);
  const { getMemberById } = useMembers();
  const { getServiceById } = useServices();
  const language = useDateLanguage();

  return (branchId: string): TakenOff => {
    // The snapshot before anything is taken off; putBack restores from it.
    const [subType, staffs = [], items = [], slot] = form.getValues(FIELDS);
    const [away, team] = split(staffs, ({ staffId }) => {
      const member = getMemberById(staffId);
      return member && listBookableMembers([member], branchId, language).length === 0;
    });
    const [unsold, sold] = split(items, ({ id }) => {
      const service = getServiceById(id);
      return service && filterByBranchAvailability([service], branchId).length === 0;
    });
    // Lists that lose nothing are not written, so a change of branch leaves them untouched.
    if (away.length > 0) setStaffs(team);
    if (unsold.length > 0) setServices(sold);
    // Read from the form again, since the slot may have changed along with the services. putBack
    // needs this later length to tell whether the person has altered the visit since.
    const lengthLeft = lengthOf(form.getValues("slot"));
    return {
      branchId,
      names: [...away.map(({ name }) => name), ...unsold.map(({ label }) => label)].flatMap(
        (name) => name || [],
      ),
      /** Not into what the person has changed since. */
      putBack() {
        // Read before anything is restored, or the comparisons would meet values that putBack
        // itself has just written.
        const [nowSubType, nowStaffs, nowItems, nowSlot] = form.getValues(FIELDS);
        // The staff come back only if the booking has the same subType and exactly the staff that
        // were left. Services are judged separately, so one can return without the other.
        if (away.length > 0 && nowSubType === subType && isSame(nowStaffs, team)) setStaffs(staffs);
        // If no service was taken off, or the services have been changed since, the slot stays as
        // it is too.
        if (unsold.length === 0 || !isSame(nowItems, sold)) return;
        setServices(items);
        // The length before the change. Say it was 5400 seconds and 3600 were left: if the slot
        // still measures 3600, its end becomes the present start plus 5400, even if the start has
        // moved meanwhile.
        const length = lengthOf(slot);
        // The visit may have been longer than its services.
        if (!nowSlot?.startTime || !length || lengthOf(nowSlot) !== lengthLeft) return;
        // Comes after setServices so that the former length has the last word over the slot.
        form.setValue("slot", { ...nowSlot, endTime: nowSlot.startTime + length }, AS_EDIT);
      },
    };
  };
}

/**
 * Matching entries come first, the rest second, both in their former order. The test runs twice
 * for each entry, so it must give the same answer both times and have no effects.
 */
const split = <Entry,>(entries: readonly Entry[], isIn: (entry: Entry) => unknown): [Entry[], Entry[]] => [
  entries.filter((entry) => isIn(entry)),
  entries.filter((entry) => !isIn(entry)),
];

/** In seconds. */
const lengthOf = (slot: BookingSlot | undefined) =>
  slot?.startTime && slot.endTime ? slot.endTime - slot.startTime : undefined;

/**
 * replaceEqualDeep hands back its first argument when both are deeply equal, so the identity check
 * compares contents. The order counts: the same staff in another order are a change.
 */
const isSame = <Value,>(one: Value | undefined, other: Value) => replaceEqualDeep(other, one) === other;
