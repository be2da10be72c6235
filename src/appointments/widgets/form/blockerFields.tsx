/*
 * Draws the fields of a blocker: whose time is blocked, when, and how often. The parts share no
 * props; they meet in the surrounding booking form, which each reads and writes through the hooks
 * of useBookingForm. Choosing a personal blocker brings up the member select, and switching to a
 * branch blocker empties the staff again. The all-day switch decides whether the slot is derived
 * from the date or picked by hand, and the recurrence select takes its starting moment from that
 * same date and slot.
 */
import { useState } from "react";
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { BOOKING_TYPE } from "../../../../contracts/bookings.ts";
import { PERMISSION_LEVEL } from "../../../../contracts/permissions.ts";
import { getMemberName } from "../../../../rules/getMemberName.ts";
import { dateStrEndTimestamp, dateStrStartTimestamp } from "../../../core/time/calendarDates.ts";
import { nowInSeconds } from "../../../core/time/nowInSeconds.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { ToggleRow } from "../../../design-system/choices/ToggleRow.tsx";
import { Select } from "../../../design-system/selects/Select.tsx";
import { useMembers } from "../../../team/records/useMembers.ts";
import { isNewBooking, NEW_BOOKING_ID } from "../../records/BookingFormValues.ts";
import { moveSlotToDate } from "../../records/bookingPayloads.ts";
import { continueSeries } from "../../records/recurrence/continueSeries.ts";
import { useBookingAccess } from "../../records/useBookingAccess.ts";
import { RecurrenceRuleSelect } from "../recurrence/RecurrenceRuleSelect.tsx";
import { DateField } from "./DateField.tsx";
import styles from "./form.module.css";
import { SlotField } from "./SlotField.tsx";
import { useBookingEntries, useBookingField, useBookingForm } from "./useBookingForm.ts";

const BLOCKER_SUBTYPE_OPTIONS = [
  { i18nLabel: "BranchBlocker", value: BOOKING_TYPE.BranchBlocker },
  { i18nLabel: "PersonalBlocker", value: BOOKING_TYPE.PersonalBlocker },
];

/** Whose time is blocked. */
export function BlockerSubTypeFields() {
  const { t } = useTranslation();
  const { setStaffs } = useBookingEntries(useBookingForm());
  const { value, onChange, isDisabled } = useBookingField("subType");

  // setStaffs writes both "staffs" and "staffIds", so a member picked for a personal blocker does
  // not stay behind in either list once the whole branch is blocked. The opposite change leaves
  // both lists as they are.
  function change(subType: BOOKING_TYPE) {
    onChange(subType);
    if (subType === BOOKING_TYPE.BranchBlocker) setStaffs([]);
  }
  return (
    <>
      <Select
        isRequired
        label={t("SubType")}
        placeholder={t("SelectOne")}
        items={BLOCKER_SUBTYPE_OPTIONS}
        isDisabled={isDisabled}
        selectedKey={value ?? null}
        onSelectionChange={change}
      />
      {value === BOOKING_TYPE.PersonalBlocker && <BlockedMemberField />}
    </>
  );
}

/** When, and how often. */
export function BlockerTimeFields() {
  const { t } = useTranslation();
  const { timeZone } = useTimeZone();
  const { getValues, setValue, formState } = useBookingForm();
  const fullDay = useBookingField("fullDay");

  // Stretches the slot over one calendar day in the current time zone, or empties it when there is
  // no date. For "2024-05-12" the slot runs from the start timestamp of that day to its end
  // timestamp; for undefined both ends become null.
  function coverDay(dateStr: string | undefined) {
    const day = dateStr ? { dateStr, timeZone } : undefined;
    const [startTime, endTime] = day ? [dateStrStartTimestamp(day), dateStrEndTimestamp(day)] : [];
    // Emptying the slot is not validated before the first submit, or switching all-day off would
    // at once show an error on a slot nobody has had the chance to fill. After a submit, errors
    // follow each change.
    const options = { shouldDirty: true, shouldValidate: Boolean(day) || formState.isSubmitted };
    setValue("slot", { startTime: startTime ?? null, endTime: endTime ?? null }, options);
    // These two are written without options, so this call asks for no validation and no dirty
    // mark; the slot above carries both.
    setValue("startTime", startTime);
    setValue("endTime", endTime);
  }
  function switchFullDay(isOn: boolean) {
    fullDay.onChange(isOn);
    // Switching on takes the date already in the form; without one the slot is emptied until
    // DateField reports a date through coverDay. Switching off drops the whole-day times, so that
    // SlotField starts empty.
    coverDay(isOn ? getValues("dateStr") : undefined);
  }
  return (
    <>
      <ToggleRow
        isAtEnd
        label={t("AllDayBlock")}
        isDisabled={fullDay.isDisabled}
        isSelected={Boolean(fullDay.value)}
        onChange={switchFullDay}
      />
      <div className={styles.dateAndTime}>
        <DateField onDateChanged={fullDay.value ? coverDay : undefined} />
        {!fullDay.value && <SlotField />}
      </div>
      <RecurrenceField />
    </>
  );
}

/**
 * The form keeps staff as a list, but a personal blocker blocks one member: the select shows the
 * first id and replaces the whole list with a single entry on each choice.
 */
function BlockedMemberField() {
  const { t } = useTranslation();
  const form = useBookingForm();
  const { setStaffs } = useBookingEntries(form);
  const { value, errorMessage, ref, isDisabled } = useBookingField("staffIds", "Staff");
  const { allBookingPermissionLevel, userId } = useBookingAccess();
  // Watching the branch draws the select again when it changes, so the members offered follow it.
  const { availableStaffs } = useMembers(useWatch({ control: form.control, name: "branchId" }));
  // Below the EDIT level for all bookings, a member is offered nobody but themselves.
  const items = availableStaffs
    .filter((member) => allBookingPermissionLevel >= PERMISSION_LEVEL.EDIT || member.userId === userId)
    .map((member) => ({ value: member.userId, label: getMemberName(member) }));
  return (
    <Select
      isRequired
      label={t("Staff")}
      placeholder={t("SelectOne")}
      items={items}
      inputRef={ref}
      isDisabled={isDisabled}
      selectedKey={value?.[0] ?? null}
      onSelectionChange={(staffId) =>
        setStaffs([{ staffId, name: items.find((item) => item.value === staffId)?.label }])
      }
      errorMessage={errorMessage}
    />
  );
}

function RecurrenceField() {
  const { t } = useTranslation();
  const { timeZone } = useTimeZone();
  const { control, formState } = useBookingForm();
  const [dateStr, slot] = useWatch({ control, name: ["dateStr", "slot"] });
  // These are the values the form started with, not the current ones, so the rule here stays the
  // earlier one while the person picks another.
  const { bookingId = NEW_BOOKING_ID, rrule } = formState.defaultValues ?? {};
  const isNew = isNewBooking({ bookingId });
  const { value, onChange, isDisabled } = useBookingField("rrule");
  // Passing the function keeps the time of the first render; calling it on every render would keep
  // moving the start while no date is chosen.
  const [openedAt] = useState(nowInSeconds);
  // The start is the slot's time moved to the chosen date, else the beginning of that date, else
  // the moment of opening. With a slot at 10:00 and 12 May chosen, it is 10:00 on 12 May; with no
  // slot, the start of 12 May.
  const start = dateStr
    ? ((slot && moveSlotToDate(slot, dateStr, timeZone).startTime) ??
      dateStrStartTimestamp({ dateStr, timeZone }))
    : openedAt;
  // A new booking takes the chosen rule unchanged. For an existing one the choice goes through
  // continueSeries together with the earlier rule, which the select also receives as storedRrule.
  return (
    <RecurrenceRuleSelect
      isRequired
      label={t("Recurring")}
      placeholder={t("SelectOne")}
      timeZone={timeZone}
      eventTimestamp={start}
      isDisabled={isDisabled}
      currentRrule={value}
      storedRrule={isNew ? undefined : rrule}
      onSelectionChange={onChange}
      adaptRule={(chosen) => (isNew ? chosen : continueSeries(chosen, rrule))}
    />
  );
}
