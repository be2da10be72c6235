/*
 * A dialog for a repetition of one's own: interval, frequency, days and end. The form values are
 * read from the current rule once, and the fields change them through one shared function. On each
 * render the rule is built anew from the values, so its end can be checked while it is edited.
 * Nothing reaches the caller until confirm hands over the finished rule and closes the dialog.
 */
import { toCalendarDate } from "@internationalized/date";
import { type ReactNode, useState } from "react";
import { useTranslation } from "react-i18next";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { hasRecurrenceRule } from "../../../core/time/recurrenceTimes.ts";
import { formatTimestamp } from "../../../core/time/timeTexts.ts";
import { timestampToZonedDateTime } from "../../../core/time/timeValues.ts";
import { useDateLanguage } from "../../../core/time/useDateLanguage.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { RadioGroup } from "../../../design-system/choices/RadioGroup.tsx";
import { DatePickerInput } from "../../../design-system/dates/DatePickerInput.tsx";
import { MobilePaddingDialog } from "../../../design-system/display/formHelpers/MobilePaddingDialog.tsx";
import { stopAtUnfinishedField } from "../../../design-system/fields/unfinishedFields.ts";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { NumberField } from "../../../design-system/numbers/NumberField.tsx";
import { Overlay } from "../../../design-system/overlays/Overlay.tsx";
import { Select } from "../../../design-system/selects/Select.tsx";
import { Tabs } from "../../../design-system/tabs/Tabs.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import {
  type CustomRecurrenceRuleFormValues,
  changeRecurrenceRule,
  hasAnyDay,
  positionInMonth,
  RECURRENCE_END_TYPE,
  RECURRENCE_FREQUENCY,
  readCustomRecurrenceRule,
  WEEKDAY_KEY,
} from "../../records/recurrence/recurrenceOptions.ts";
import styles from "./recurrence.module.css";

export interface CustomRecurrenceRuleModalProps {
  /**
   * The start is read as a date in this zone, which settles its weekday and its place in the
   * month.
   */
  timeZone: string;
  /** Unix seconds. */
  startTime: number;
  /** It begins with this one. */
  currentRrule: string | undefined;
  /**
   * Used only to find the earliest day on which the series may end.
   */
  storedRrule: string | undefined;
  isOpen: boolean;
  setOpen: (isOpen: boolean) => void;
  /** The rule that is kept for the one that is described here. */
  adaptRule: (rrule: string) => string;
  onRruleSaved: (rrule: string) => void;
}

/**
 * The two that are left out are not edited here. They come from the start and the time settings,
 * and are added when the rule is built.
 */
type Values = Omit<CustomRecurrenceRuleFormValues, "dtStart" | "weekStartsAt">;

interface FieldProps {
  values: Values;
  /**
   * Takes the fields that change; the others stay as they are.
   */
  change: (changes: Partial<Values>) => void;
}

/**
 * The value of a frequency also serves as the key of its label.
 */
const FREQUENCY_OPTIONS = Object.values(RECURRENCE_FREQUENCY).map((value) => ({ value, i18nLabel: value }));

/**
 * Translation keys in order, so position 2 in the month is found at index 1.
 */
const POSITIONS = ["position1", "position2", "position3", "position4", "position5"] as const;

export function CustomRecurrenceRuleModal(props: CustomRecurrenceRuleModalProps) {
  const { timeZone, startTime, currentRrule, storedRrule, isOpen, setOpen, adaptRule, onRruleSaved } = props;
  const { t } = useTranslation();
  const { weekStartsAt } = useTimeZone();
  // Read on mount only: a currentRrule that changes later doesn't reach the form. The caller has
  // to mount a new instance for it, as RecurrenceRuleSelect does with its key.
  const [values, setValues] = useState(() => readCustomRecurrenceRule(currentRrule));
  // Builds on the values of this render. Two calls in one event would lose the first, so fields
  // that change together belong in one call.
  const change: FieldProps["change"] = (changes) => setValues({ ...values, ...changes });
  const dtStart = timestampToZonedDateTime(startTime, timeZone);
  const { frequency, interval, endType, until } = values;
  // 0, 1.5 and NaN all fail here. There is then no rule, the number field shows its error, and
  // confirm does nothing.
  const hasInterval = Number.isInteger(interval) && interval >= 1;
  const endsOnDate = endType === RECURRENCE_END_TYPE.DATE;
  const rrule = hasInterval
    ? changeRecurrenceRule(currentRrule, { ...values, dtStart, weekStartsAt }, adaptRule)
    : undefined;
  // The day that is open may be the last of a stored series.
  const earliestEnd = toCalendarDate(dtStart).add({ days: hasRecurrenceRule(storedRrule) ? 0 : 1 });
  // With a start on 10 March the earliest end is 11 March, or 10 March itself if the stored rule
  // repeats. An until on 10 March is thus too early for a new event but fits a stored series.
  const endsTooEarly = Boolean(endsOnDate && until && until.compare(earliestEnd) < 0);
  // An end that is late enough can still leave the series without a day, as with a weekly rule for
  // Fridays that starts on a Monday and ends that Wednesday.
  const hasNoDay = endsOnDate && rrule !== undefined && !hasAnyDay(rrule);
  // A rule that equals the current one gets no error, so the dialog can be confirmed unchanged
  // even if its end would fail the checks. Of the two errors the early end goes first.
  const endError =
    rrule !== currentRrule &&
    (endsTooEarly ? "EndDateMustBeAfterStartDate" : hasNoDay && "SeriesEndsBeforeFirstDay");

  // An unfinished field, a missing rule or an error at the end leaves the dialog open with what
  // was entered. The rule is handed over before the dialog closes.
  function confirm() {
    if (stopAtUnfinishedField() || rrule === undefined || endError) return;
    onRruleSaved(rrule);
    setOpen(false);
  }
  return (
    <Overlay
      isOpen={isOpen}
      setOpen={setOpen}
      header={t("CustomRepeatingRule")}
      containerStyle={{ maxWidth: 600 }}
      cancelAction={{ label: t("Cancel") }}
      doneAction={{ label: t("Confirm"), onPress: confirm }}
    >
      <MobilePaddingDialog>
        <Stack $size="S_300">
          <RecurrenceFormRow title={t("Repeat")}>
            <NumberField
              isRequired
              fullWidth
              label={t("Unit")}
              value={interval}
              onChange={(interval) => change({ interval })}
              errorMessage={hasInterval ? undefined : t("MustBeWholeFrom1")}
            />
            <Select
              fullWidth
              label={t("Frequency")}
              items={FREQUENCY_OPTIONS}
              selectedKey={frequency}
              onSelectionChange={(frequency) => change({ frequency })}
            />
          </RecurrenceFormRow>
          {frequency === RECURRENCE_FREQUENCY.MONTH && (
            <MonthDayTypeField {...props} values={values} change={change} />
          )}
          {frequency === RECURRENCE_FREQUENCY.WEEK && <WeekdayToggleField values={values} change={change} />}
          <RecurrenceFormRow title={t("Ends")}>
            <Stack>
              <RadioGroup
                aria-label={t("Ends")}
                items={[
                  { value: "never", i18nLabel: "Never" },
                  { value: "on", i18nLabel: "On" },
                ]}
                value={endsOnDate ? "on" : "never"}
                onChange={(value) =>
                  change({ endType: value === "on" ? RECURRENCE_END_TYPE.DATE : RECURRENCE_END_TYPE.NEVER })
                }
              />
              <DatePickerInput
                aria-label={t("Date")}
                fullWidth={false}
                isDisabled={!endsOnDate}
                value={until ?? null}
                onChange={(date) => change({ until: date && toCalendarDate(date) })}
                errorMessage={endError ? t(endError) : undefined}
              />
            </Stack>
          </RecurrenceFormRow>
        </Stack>
      </MobilePaddingDialog>
    </Overlay>
  );
}

/**
 * Chooses between a day of the month and a weekday by its position. Both labels are written from
 * the start, not from the form values: for Wednesday, 14 January 2026, one names the 14th and the
 * other the second Wednesday.
 */
function MonthDayTypeField(props: FieldProps & { startTime: number; timeZone: string }) {
  const { values, change, startTime: timestamp, timeZone } = props;
  const { t } = useTranslation();
  const locale = useDateLanguage();
  const write = (format: DATE_FORMAT) => formatTimestamp({ timestamp, timeZone, locale, format });
  // positionInMonth counts from 1 and the array from 0. The fallback to the first key keeps the
  // label defined for the type checker.
  const position =
    POSITIONS[positionInMonth(timestampToZonedDateTime(timestamp, timeZone)) - 1] ?? POSITIONS[0];
  return (
    <RecurrenceFormRow title={t("On")}>
      <Tabs
        variant="pill"
        aria-label={t("On")}
        items={[
          { id: "byMonthDay", label: `${t("every")} ${write(DATE_FORMAT.JUST_DATE_2)}` },
          { id: "setPos", label: `${t(position)} ${write(DATE_FORMAT.JUST_FULL_DAY)}` },
        ]}
        selectedItem={values.recurringMonthDayType}
        onItemSelected={(recurringMonthDayType) => change({ recurringMonthDayType })}
      />
    </RecurrenceFormRow>
  );
}

function WeekdayToggleField({ values: { byweekday }, change }: FieldProps) {
  const { t } = useTranslation();
  // The day that was last pressed. It is undefined at first, so no weekday asks for the focus when
  // the field appears.
  const [pressed, setPressed] = useState<WEEKDAY_KEY>();
  return (
    <RecurrenceFormRow title={t("On")}>
      <div className={styles.weekdays}>
        {WEEKDAY_KEY.map((day) => {
          const Toggle = byweekday[day] ? SolidButton : Button;
          return (
            <Toggle
              key={day}
              $size="small"
              $color="neutral"
              aria-pressed={Boolean(byweekday[day])}
              // The other look is another button, which has to take the focus over.
              autoFocus={day === pressed}
              onPress={() => {
                setPressed(day);
                // A day that is missing from byweekday counts as off, so its first press sets it
                // to true. The other days are copied, as change replaces byweekday as a whole.
                change({ byweekday: { ...byweekday, [day]: !byweekday[day] } });
              }}
            >
              {t(day)}
            </Toggle>
          );
        })}
      </div>
    </RecurrenceFormRow>
  );
}

const RecurrenceFormRow = ({ title, children }: { title: string; children: ReactNode }) => (
  <div className={styles.row}>
    <Text $preset="h5">{title}</Text>
    <div className={styles.fields}>{children}</div>
  </div>
);
