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
  keepSeriesEnd,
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
  /** The rule of the record, if that is saved. */
  storedRrule?: string | undefined;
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
    storedRrule,
    hideNoneOption,
    adaptRule = (chosen) => chosen,
    ...select
  } = props;
  /** Each opening begins with the current rule. */
  const [openings, setOpenings] = useState(0);
  const [isCustomOpen, setCustomOpen] = useState(false);
  useEffect(() => CustomRecurrenceRuleModal.prepare(), []);
  const options = getRecurrencePresetOptions({ startTime: eventTimestamp, timeZone, currentRrule });

  /** What was shown when the rule was last picked, loaded or saved, and what has become of the rule since. */
  const origin = useRef({
    start: eventTimestamp,
    rule: currentRrule,
    stored: storedRrule,
    moved: currentRrule,
  });
  function move(rule: string, from: number, to: number): string {
    // Of a stored series the last day would fall out.
    if (hasRecurrenceRule(storedRrule)) return moveRecurrenceRule(rule, from, to, timeZone);
    return keepSeriesEnd(adaptRule(moveRecurrenceRule(rule, from, to, timeZone, true)), rule);
  }
  const followStart = useEffectEvent((start: number, rule?: string, stored?: string) => {
    const before = origin.current;
    if (rule !== before.moved || stored !== before.stored || !hasRecurrenceRule(before.rule)) {
      origin.current = { start, rule, stored, moved: rule };
      return;
    }
    // Step by step, a rule for Fridays would go along once a "14" that is typed has passed the 1st, a Friday.
    const moved = start === before.start ? before.rule : move(before.rule, before.start, start);
    // No rule can begin in a year that was mistyped. It waits for the next date.
    if (moved === before.moved || !parseRecurrenceRule(moved)) return;
    before.moved = moved;
    select.onSelectionChange?.(moved);
  });
  useEffect(
    () => followStart(eventTimestamp, currentRrule, storedRrule),
    [eventTimestamp, currentRrule, storedRrule],
  );

  function choose(value: string) {
    if (value !== CUSTOM_REPETITION) return select.onSelectionChange?.(adaptRule(value));
    setOpenings(openings + 1);
    setCustomOpen(true);
  }
  const none = hideNoneOption ? null : NO_REPETITION;
  return (
    <>
      <Select
        selectedKey={hasRecurrenceRule(currentRrule) ? currentRrule : none}
        {...select}
        items={options.filter(({ value }) => !hideNoneOption || value !== NO_REPETITION)}
        onSelectionChange={choose}
      />
      {openings > 0 && (
        <CustomRecurrenceRuleModal
          key={`${openings} ${eventTimestamp}`}
          timeZone={timeZone}
          startTime={eventTimestamp}
          currentRrule={currentRrule}
          storedRrule={storedRrule}
          isOpen={isCustomOpen}
          setOpen={setCustomOpen}
          adaptRule={adaptRule}
          onRruleSaved={(rule) => select.onSelectionChange?.(rule)}
        />
      )}
    </>
  );
}
