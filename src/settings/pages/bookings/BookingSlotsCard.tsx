/*
 * Renders the card where a branch's booking slots are set up, inside a form that some parent
 * provides. A choice between smart and custom slots is kept in the form as a boolean, and the
 * expandable part below reads it to decide whether the precision and the evaluation strategy are
 * offered. An error on the precision forces that part open. The inputs write straight to the form
 * by path, so nothing here saves.
 */
import { useState } from "react";
import { useFormState } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { Branch } from "../../../../contracts/records/Branch.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { Card } from "../../../design-system/cards/Card.tsx";
import { RadioGroup } from "../../../design-system/choices/RadioGroup.tsx";
import type { RadioItem } from "../../../design-system/choices/RadioItem.ts";
import { DurationPicker } from "../../../design-system/dates/DurationPicker.tsx";
import { InfoPopover } from "../../../design-system/display/InfoPopover.tsx";
import { FormNumberField } from "../../../design-system/forms/FormNumberField.tsx";
import { FormRadioGroup } from "../../../design-system/forms/FormRadioGroup.tsx";
import { useField } from "../../../design-system/forms/useField.ts";
import { ExpandableSection } from "../../../design-system/frames/ExpandableSection.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { LinkedCardHeader } from "../../widgets/LinkedCardHeader.tsx";

/**
 * ISO 8601 durations. The T decides what an M means: PT10M below is ten minutes, while P1M is one
 * month.
 */
const LEAD_TIME_OPTIONS = ["PT2H", "PT6H", "PT12H", "P1D", "P2D"];
const ADVANCE_BOOKING_OPTIONS = ["P7D", "P14D", "P1M", "P3M", "P6M"];
const SLOT_RESOLUTION_OPTIONS = ["PT10M", "PT15M", "PT30M", "PT45M", "PT1H"];

/**
 * Paths into the branch record. The mode's path also serves as a literal type for useField, and
 * the precision's path is shared by its input and the watch for its error, which have to name the
 * same field.
 */
const IS_CUSTOM = "schedulingSettings.useCustomBookingSlots";
const SLOT_RESOLUTION = "schedulingSettings.slotResolution";

export function BookingSlotsCard() {
  const { t } = useTranslation();
  // The form holds a boolean while the radio group speaks in strings: true shows as "custom",
  // false or a missing value as "smart", and a choice is turned back by comparing it with
  // "custom".
  const mode = useField<Branch, typeof IS_CUSTOM>(IS_CUSTOM);
  const orientation = useTessaroScreenBreakpoint().isSmallScreen ? "vertical" : "horizontal";
  // Serves as both key and defaultOpen of the expandable section. When it turns true the key goes
  // from "false" to "true", so React mounts the section anew, this time open. With defaultOpen
  // alone, a section already mounted would have no new start at which to apply it.
  const hasFailed = useHasPrecisionFailed();
  return (
    <Card
      header={
        <LinkedCardHeader
          title={t("Slots")}
          i18nDescription="SlotsDescription"
          links={{ 1: ROUTES.SETTINGS_MINIPROGRAM }}
        />
      }
    >
      <Stack>
        <RadioGroup
          variant="card"
          orientation={orientation}
          aria-label={t("Slots")}
          items={[
            describe("smart", t("SmartSlot"), t("SmartSlotDesc")),
            describe("custom", t("CustomSlot"), t("CustomSlotDesc")),
          ]}
          value={mode.value ? "custom" : "smart"}
          onChange={(chosen) => mode.onChange(chosen === "custom")}
          isDisabled={mode.isDisabled}
        />
        <FormNumberField
          name="schedulingSettings.slots"
          i18nLabel="NoOfBranchSlots"
          optional
          description={t("BookingsSlotsDesc")}
        />
        <ExpandableSection key={String(hasFailed)} defaultOpen={hasFailed} title={t("AdvancedSlotSettings")}>
          <Stack>
            <DurationField
              name="schedulingSettings.nextAvailableBookingGap"
              items={LEAD_TIME_OPTIONS}
              label={t("MinimumBookingLeadTime")}
              description={t("MinimumBookingLeadTimeDesc")}
              example={t("MinimumBookingLeadTimeExample")}
            />
            <DurationField
              name="bookingAdvanceDate"
              items={ADVANCE_BOOKING_OPTIONS}
              label={t("MaximumAdvanceBooking")}
              description={t("MaximumAdvanceBookingDesc")}
              example={t("MaximumAdvanceBookingExample")}
            />
            {!mode.value && (
              <>
                <DurationField
                  name={SLOT_RESOLUTION}
                  items={SLOT_RESOLUTION_OPTIONS}
                  hideCustomOption
                  label={t("TimeSlotPrecision")}
                  description={t("TimeSlotPrecisionDescShort")}
                  example={t("TimeSlotPrecisionExample")}
                />
                <Text $preset="h5">{t("SlotEvaluationStrategy")}</Text>
                <FormRadioGroup
                  name="schedulingSettings.slotEvaluationStrategy"
                  i18nName="SlotEvaluationStrategy"
                  fallback="optimised"
                  variant="card"
                  orientation={orientation}
                  aria-label={t("SlotEvaluationStrategy")}
                  items={[
                    describe("optimised", t("Optimised"), t("OptimisedDesc")),
                    describe("consistent", t("Consistent"), t("ConsistentDesc")),
                  ]}
                />
              </>
            )}
          </Stack>
        </ExpandableSection>
      </Stack>
    </Card>
  );
}

/** The precision lies in a closed section, which has to open for its error and stay so while it is mended. */
function useHasPrecisionFailed(): boolean {
  // Subscribes to the form state of the precision's path, so an error there renders the card
  // again.
  const { errors } = useFormState<Branch>({ name: SLOT_RESOLUTION });
  const [hasFailed, setFailed] = useState(false);
  // Sets state while rendering, which React allows for a component's own state as long as a
  // condition ends it: once hasFailed is true the branch is skipped. Nothing sets it back to
  // false, so the section doesn't remount and fold up at the moment the error disappears.
  if (errors.schedulingSettings?.slotResolution && !hasFailed) setFailed(true);
  return hasFailed;
}

/**
 * Builds a radio item that draws its own title and explanation. The label is still passed beside
 * the drawing as plain text.
 */
const describe = (value: string, label: string, description: string): RadioItem => ({
  value,
  label,
  render: (
    <Stack $size="S_50">
      <Text $preset="h5">{label}</Text>
      <Text $colorTheme="subtle">{description}</Text>
    </Stack>
  ),
});

/**
 * The texts come in already translated; items are ISO durations like those in the lists at the
 * top.
 */
interface DurationFieldProps {
  name: string;
  items: readonly string[];
  label: string;
  description: string;
  example: string;
  hideCustomOption?: boolean;
}

/**
 * Binds a duration picker to the form field at the given path. Everything but name and example
 * goes on to the picker unchanged, including hideCustomOption, while the example moves into an
 * info popover. The record type is loose because the path is any string, so a mistyped name passes
 * the compiler.
 */
function DurationField({ name, example, ...looks }: DurationFieldProps) {
  const { value, onChange, errorMessage } = useField<Record<string, string | undefined>>(name);
  return (
    <DurationPicker
      {...looks}
      hideNoneOption
      hotspot={<InfoPopover description={example} maxWidth="300px" />}
      value={value}
      onChange={onChange}
      errorMessage={errorMessage}
    />
  );
}
