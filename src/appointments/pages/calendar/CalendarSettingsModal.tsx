/*
 * Lets the member set how the calendar looks, with no draft in between: each control writes
 * straight to the store and is drawn again from the settings found there. All changes go through
 * one function that merges them into the current settings under the current branch. Sliders work
 * on fixed steps and time fields on another type than the store, so small helpers translate both
 * ways.
 */
import { Time } from "@internationalized/date";
import { useTranslation } from "react-i18next";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { RadioGroup } from "../../../design-system/choices/RadioGroup.tsx";
import { Slider } from "../../../design-system/choices/Slider.tsx";
import { ToggleRow } from "../../../design-system/choices/ToggleRow.tsx";
import { HorizontalRule } from "../../../design-system/frames/HorizontalRule.tsx";
import { FooterButtonsGroup } from "../../../design-system/overlays/FooterButtonsGroup.tsx";
import { Overlay } from "../../../design-system/overlays/Overlay.tsx";
import { Select } from "../../../design-system/selects/Select.tsx";
import { TimeField } from "../../../design-system/times/TimeField.tsx";
import { SectionHeader } from "../../../design-system/typography/SectionHeader.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { CALENDAR_MODAL } from "../../records/calendar/CALENDAR_MODAL.ts";
import {
  type CalendarSettings,
  COLUMN_WIDTH_STEPS,
  DEFAULT_CALENDAR_SETTINGS,
  GRID_HEIGHT_STEPS,
  snapToStep,
  type TimeOfDay,
  timeOfDay,
} from "../../records/calendar/calendarSettings.ts";
import { useCalendarActions, useCalendarStore } from "./AppointmentsCalendarContext.ts";
import styles from "./CalendarSettingsModal.module.css";

/**
 * `as const` keeps the values as literals. They are compared with the stored display mode, and the
 * mode handler below knows them by the same spelling.
 */
const VISIBLE_TIME_DISPLAY_MODE_OPTIONS = [
  {
    value: "full-greyed",
    picture: "/illustrations/settings/calendar-1.png",
    alt: "Full hours with greyed inactive",
    i18nLabel: "ShowFullHours",
    i18nDescription: "ShowFullHoursDesc",
  },
  {
    value: "selected-only",
    picture: "/illustrations/settings/calendar-2.png",
    alt: "Selected hours only",
    i18nLabel: "ShowSelectedHoursOnly",
    i18nDescription: "ShowSelectedHoursOnlyDesc",
  },
] as const;

/**
 * The literal values let the select hand back a colour mode that fits the settings' type, where a
 * plain string would not.
 */
const TILE_COLOR_MODE_OPTIONS = [
  { value: "service", i18nLabel: "ColorByServiceDefault", i18nDescription: "ColorByServiceDesc" },
  { value: "staff", i18nLabel: "ColorByStaff", i18nDescription: "ColorByStaffDesc" },
  { value: "status", i18nLabel: "ColorByStatus", i18nDescription: "ColorByStatusDesc" },
] as const;

/** Every change takes effect at once, for the current branch. */
export function CalendarSettingsModal() {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { onCalendarSettingsChanged, onDisplayedModalsChanged } = useCalendarActions();
  const settings = useCalendarStore((state) => state.calendarSettings);
  const branch = useCalendarStore((state) => state.branch);
  // There is no local open state: the overlay is drawn as open, and closing it means clearing its
  // flag in the store.
  const setOpen = (isOpen: boolean) => onDisplayedModalsChanged(CALENDAR_MODAL.CALENDAR_SETTINGS, isOpen);
  // Sends the complete settings, not only the change: `write({ gridHeight })` keeps the colours,
  // times and badges as they are. The branch's id comes last, so it holds whatever `changes`
  // contains. A key that is present but undefined still overwrites, which is how clearing a time
  // field removes the stored time.
  const write = (changes: Partial<CalendarSettings>) =>
    onCalendarSettingsChanged({ ...settings, ...changes, branchId: branch?.branchId ?? "" });
  // Each time is also the limit of the other field: with 09:00 to 18:00 the start may go up to
  // 18:00 and the end down to 09:00.
  const [start, end] = [settings.visibleTimeRangeStart, settings.visibleTimeRangeEnd].map(toTime);

  // Reset writes the defaults over the current settings and leaves the overlay open, while Done
  // only closes it, as everything is stored by then. The radio group's answer is narrowed by hand:
  // whatever is not "selected-only" becomes "full-greyed".
  return (
    <Overlay
      isOpen
      setOpen={setOpen}
      header={
        <SectionHeader description={`${t("YouAreNowViewingSettingsForBranch")} ${branch?.name ?? ""}`}>
          {t("CalendarDisplaySettings")}
        </SectionHeader>
      }
      footer={
        <FooterButtonsGroup>
          <Button $expand onPress={() => write(DEFAULT_CALENDAR_SETTINGS)}>
            {t("Reset")}
          </Button>
          <SolidButton $color="brand" $expand onPress={() => setOpen(false)}>
            {t("Done")}
          </SolidButton>
        </FooterButtonsGroup>
      }
    >
      <div className={styles.fields}>
        <StepSlider
          label={t("CalendarGridHeight")}
          steps={GRID_HEIGHT_STEPS}
          value={settings.gridHeight}
          onChange={(gridHeight) => write({ gridHeight })}
        />
        <StepSlider
          label={t("CalendarColumnWidth")}
          steps={COLUMN_WIDTH_STEPS}
          value={settings.columnWidth}
          onChange={(columnWidth) => write({ columnWidth })}
        />
        <HorizontalRule />
        <RadioGroup
          variant="card"
          orientation="horizontal"
          label={t("VisibleTimeDisplayMode")}
          value={settings.visibleTimeDisplayMode}
          onChange={(mode) =>
            write({ visibleTimeDisplayMode: mode === "selected-only" ? mode : "full-greyed" })
          }
          items={VISIBLE_TIME_DISPLAY_MODE_OPTIONS.map(
            ({ value, picture, alt, i18nLabel, i18nDescription }) => ({
              value,
              i18nLabel,
              render: (
                <div className={styles.mode}>
                  <img src={picture} alt={alt} width={400} height={260} />
                  <Text $preset="h5">{t(i18nLabel)}</Text>
                  <Text $colorTheme="subtle">{t(i18nDescription)}</Text>
                </div>
              ),
            }),
          )}
        />
        <div className={styles.times}>
          <TimeField
            fullWidth
            label={t("VisibleStartTime")}
            isMobile={isSmallScreen}
            value={start}
            maxValue={end}
            onChange={(time) => write({ visibleTimeRangeStart: fromTime(time) })}
          />
          <TimeField
            fullWidth
            label={t("VisibleEndTime")}
            isMobile={isSmallScreen}
            value={end}
            minValue={start}
            onChange={(time) => write({ visibleTimeRangeEnd: fromTime(time) })}
          />
        </div>
        <HorizontalRule />
        <Select
          fullWidth
          hasDescription
          label={t("CalendarTileColor")}
          items={TILE_COLOR_MODE_OPTIONS}
          selectedKey={settings.colorMode}
          onSelectionChange={(colorMode) => write({ colorMode })}
        />
        <HorizontalRule />
        <ToggleRow
          isAtEnd
          label={t("ShowStatusBadgesOnCalendarTiles")}
          isSelected={settings.showBadges}
          onChange={(showBadges) => write({ showBadges })}
        />
      </div>
    </Overlay>
  );
}

interface StepSliderProps {
  label: string;
  /**
   * In ascending order, since the first and the last serve as the slider's ends.
   */
  steps: readonly number[];
  value: number;
  /**
   * Called with a step, and not at all when the slider ends up where it was.
   */
  onChange(step: number): void;
}

function StepSlider({ label, steps, value, onChange }: StepSliderProps) {
  // Turns the slider's free position into one of the steps. With steps 40, 60 and 80 and the value
  // 60, a drag to 73 snaps to 80. An arrow key asks for 61, which snaps back to 60, so the index
  // is moved on by one instead and gives 80.
  function move(to: number) {
    // Has to be a member of `steps`, because its index is looked up below.
    const step = snapToStep(to, steps);
    // An arrow key moves by one, which would always snap back.
    const isByKey = Math.abs(to - value) === 1 && document.activeElement?.matches(":focus-visible");
    // `to - value` is 1 or -1 here and so serves as the direction. Past either end of the list the
    // lookup gives undefined, and the snapped step is used.
    const next = isByKey ? (steps[steps.indexOf(step) + to - value] ?? step) : step;
    // A drag passes many positions that snap to the same step, and these should not each write the
    // settings.
    if (next !== value) onChange(next);
  }
  // The slider itself moves in single pixels between the two ends. `value` comes from the
  // settings, so the thumb rests on a step after each change.
  return (
    <Slider
      showValue
      label={label}
      minValue={steps[0]}
      maxValue={steps.at(-1)}
      value={value}
      formatValue={(pixels) => `${pixels}px`}
      onChange={move}
    />
  );
}

/**
 * No time becomes null, the field's empty value. Midnight is an object with two zeros, not a falsy
 * value, so it is kept as a time.
 */
const toTime = (time: TimeOfDay | undefined) => (time ? new Time(time.hour, time.minute) : null);

/**
 * The way back from the field: null becomes undefined, and only the hour and the minute are
 * carried over.
 */
const fromTime = (time: TimeOfDay | null) => (time ? timeOfDay(time.hour, time.minute) : undefined);
