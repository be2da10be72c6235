/*
 * Collects a start time and, if wanted, a date, an end, a service and a member, and asks the
 * service whether that slot can be booked. The times are kept as timestamps and moved to the
 * chosen date only on submit, so the fields can be filled in any order. One mutation holds the
 * state of the check, and the button's loading state, the failure banner and the verdict are all
 * drawn from it.
 */
import { useMutation } from "@tanstack/react-query";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { getMemberName } from "../../../../rules/getMemberName.ts";
import { useServices } from "../../../catalogue/records/useServices.ts";
import { useAppContext, useAppStore } from "../../../core/session/AppContext.ts";
import { setDateFromDateStr } from "../../../core/time/calendarDates.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { DateStringPicker } from "../../../design-system/dates/DateStringPicker.tsx";
import { MobilePaddingDialog } from "../../../design-system/display/formHelpers/MobilePaddingDialog.tsx";
import { stopAtUnfinishedField } from "../../../design-system/fields/unfinishedFields.ts";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { Overlay } from "../../../design-system/overlays/Overlay.tsx";
import { Select } from "../../../design-system/selects/Select.tsx";
import { TimeOfDayField } from "../../../design-system/times/TimeOfDayField.tsx";
import { FailureBanner } from "../../../design-system/toasts/FailureBanner.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { useMembers } from "../../../team/records/useMembers.ts";
import { callDebugSlotAvailability, DEBUG_SLOT_DEFAULT_DURATION } from "../../records/bookingCalls.ts";
import type { BookingDialogProps } from "../dialogs/BookingDialogProps.ts";
import { SlotCheckResult } from "./SlotCheckResult.tsx";
import styles from "./slotCheck.module.css";

/** Asks the service why a time of the current branch can or cannot be booked. */
export const DebugSlotAvailabilityModal = (props: BookingDialogProps) =>
  props.isOpen && <OpenDialog {...props} />;

/**
 * Mounted anew at each opening, so neither earlier input nor an earlier verdict comes back.
 */
function OpenDialog({ setOpen }: BookingDialogProps) {
  const { t } = useTranslation();
  const { timeZone, toZonedDateTime, toTimestamp } = useTimeZone();
  const businessId = useAppContext().business?.businessId;
  // The dialog has no field for the branch: the check goes to the one that is current in the store
  // when it is submitted.
  const branchId = useAppStore((state) => state.currBranch?.branchId);
  const { services } = useServices();
  const { availableStaffs } = useMembers();
  const [dateStr, setDateStr] = useState<string | null>(null);
  // A timestamp includes a day, although the field asks only for a time. That day counts until a
  // date is picked, and is then replaced on submit. Null means that nothing was entered, which is
  // allowed for the end but not for the start.
  const [start, setStart] = useState<number | null>(null);
  const [end, setEnd] = useState<number | null>(null);
  const [serviceId, setServiceId] = useState<string | null>(null);
  const [memberId, setMemberId] = useState<string | null>(null);
  // Each `mutate` clears the data and the error of the run before it, so a failed check cannot
  // stand next to an older verdict.
  const check = useMutation({ mutationFn: callDebugSlotAvailability });

  // Puts the chosen date onto a time. The change is made on the zoned form, because the calendar
  // day of a timestamp depends on the time zone. With the date 2025-06-12, a start at 09:30 on
  // another day becomes 09:30 on 12 June in that zone. Without a date the time goes through
  // unchanged.
  const onChosenDay = (time: number) =>
    dateStr ? toTimestamp(setDateFromDateStr({ dateStr, zonedDateTime: toZonedDateTime(time) })) : time;

  function submit() {
    // The disabled button covers only a missing start. A half-typed field, or a business or branch
    // that is not there, is caught here, and then nothing is sent. The field check comes first in
    // the chain, so it runs at each submit whatever else is missing.
    if (stopAtUnfinishedField() || !businessId || !branchId || start === null) return;
    const startTime = onChosenDay(start);
    // Without an end the slot lasts the default duration, counted from the start after it was
    // moved: 3600 seconds, as the test of this dialog expects. A chosen end goes through the same
    // move as the start, so with a date both land on that day. A service or member that was not
    // chosen stays undefined, and the request body then has no such key, rather than an empty
    // list.
    const input = {
      branchId,
      startTime,
      endTime: end === null ? startTime + DEBUG_SLOT_DEFAULT_DURATION : onChosenDay(end),
      serviceIds: serviceId ? [serviceId] : undefined,
      memberIds: memberId ? [memberId] : undefined,
    };
    check.mutate({ businessId, input });
  }
  // The two selects appear only once there is something to choose from, so the check can be sent
  // before those lists have arrived. A service without a name is listed by its id.
  return (
    <Overlay
      isOpen
      setOpen={setOpen}
      header={t("DebugSlotAvailability")}
      doneAction={{
        label: t("CheckAvailability"),
        isDisabled: start === null,
        isLoading: check.isPending,
        onPress: submit,
      }}
    >
      <MobilePaddingDialog>
        <Stack $size="S_200">
          <Text $preset="pSmall" $colorTheme="subtle">
            {t("DebugSlotAvailabilityDescription")}
          </Text>
          <DateStringPicker fullWidth label={t("Date")} value={dateStr} onChange={setDateStr} />
          <div className={styles.times}>
            <TimeOfDayField
              fullWidth
              label={t("StartTime")}
              timeZone={timeZone}
              value={start}
              onChange={setStart}
            />
            <TimeOfDayField
              fullWidth
              label={t("EndTimeOptional")}
              timeZone={timeZone}
              value={end}
              onChange={setEnd}
            />
          </div>
          {services.length > 0 && (
            <Select
              searchable
              label={t("ServiceOptional")}
              placeholder={t("SelectAService")}
              items={services.map(({ serviceId: value, name }) => ({ value, label: name || value }))}
              selectedKey={serviceId}
              onSelectionChange={setServiceId}
            />
          )}
          {availableStaffs.length > 0 && (
            <Select
              label={t("MemberOptional")}
              placeholder={t("SelectAMember")}
              items={availableStaffs.map((member) => ({
                value: member.userId,
                label: getMemberName(member),
              }))}
              selectedKey={memberId}
              onSelectionChange={setMemberId}
            />
          )}
          <FailureBanner failure={check.error} />
          {check.data && <SlotCheckResult result={check.data} />}
        </Stack>
      </MobilePaddingDialog>
    </Overlay>
  );
}
