import { useEffect, useEffectEvent, useRef, useState } from "react";
import { DEFAULT_TIME_ZONE } from "../../../core/time/DEFAULT_TIME_ZONE.ts";
import { parseRecurrenceRule } from "../../../core/time/recurrenceRules.ts";
import { hasRecurrenceRule } from "../../../core/time/recurrenceTimes.ts";
import { loadDialog } from "../../../design-system/overlays/loadDialog.tsx";
import { Select } from "../../../design-system/selects/Select.tsx";
import type { SelectItem } from "../../../design-system/selects/SelectItem.ts";
import type { SelectProps } from "../../../design-system/selects/SelectProps.ts";
import { moveRecurrenceRule } from "../../records/recurrence/moveRecurrenceRule.ts";
import {
  CUSTOM_REPETITION,
  getRecurrencePresetOptions,
  NO_REPETITION,
} from "../../records/recurrence/recurrenceOptions.ts";

const CustomRecurrenceRuleModal = loadDialog(
  async () => (await import("./CustomRecurrenceRuleModal.tsx")).CustomRecurrenceRuleModal,
);

export interface RecurrenceRuleSelectProps extends Omit<SelectProps<SelectItem<string>>, "items"> {
  timeZone?: string;
  /** The start on which rules are built, in Unix seconds. */
  eventTimestamp: number;
  /** It is the selected one, unless `selectedKey` names another. */
  currentRrule?: string | undefined;
  hideNoneOption?: boolean;
  /** The rule that is kept for a chosen one. */
  adaptRule?: (chosen: string) => string;
}

/** How something repeats: by one of the rules that suit its start, or by one made in a dialog. It follows the start. */
export function RecurrenceRuleSelect(props: RecurrenceRuleSelectProps) {
  const {
    timeZone = DEFAULT_TIME_ZONE,
    eventTimestamp,
    currentRrule,
    hideNoneOption,
    adaptRule = (chosen) => chosen,
    ...select
  } = props;
  /** Undefined until it is first opened. From then on the dialog keeps what was confirmed. */
  const [isCustomOpen, setCustomOpen] = useState<boolean>();
  useEffect(() => CustomRecurrenceRuleModal.prepare(), []);
  const options = getRecurrencePresetOptions({ startTime: eventTimestamp, timeZone, currentRrule });

  const known = useRef({ start: eventTimestamp, rule: currentRrule });
  const followStart = useEffectEvent((start: number, rule: string | undefined) => {
    const before = known.current;
    // Where both are new, as in a form that begins anew, they belong together already.
    const isLeftBehind = start !== before.start && rule === before.rule && hasRecurrenceRule(rule);
    const moved = isLeftBehind ? moveRecurrenceRule(rule, before.start, start, timeZone) : undefined;
    // No rule can begin in a year that was mistyped. It waits for the next date.
    if (moved && !parseRecurrenceRule(moved)) return;
    known.current = { start, rule };
    if (moved) select.onSelectionChange?.(moved);
  });
  useEffect(() => followStart(eventTimestamp, currentRrule), [eventTimestamp, currentRrule]);

  const none = hideNoneOption ? null : NO_REPETITION;
  return (
    <>
      <Select
        selectedKey={hasRecurrenceRule(currentRrule) ? currentRrule : none}
        {...select}
        items={options.filter(({ value }) => !hideNoneOption || value !== NO_REPETITION)}
        onSelectionChange={(value) =>
          value === CUSTOM_REPETITION ? setCustomOpen(true) : select.onSelectionChange?.(adaptRule(value))
        }
      />
      {isCustomOpen !== undefined && (
        <CustomRecurrenceRuleModal
          key={eventTimestamp}
          timeZone={timeZone}
          startTime={eventTimestamp}
          isOpen={isCustomOpen}
          setOpen={setCustomOpen}
          adaptRule={adaptRule}
          onRruleSaved={(rule) => select.onSelectionChange?.(rule)}
        />
      )}
    </>
  );
}
