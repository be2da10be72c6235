/*
 * Checks what becomes of a weekly rule when only the date of the event moves on by a day.
 * Repetition keeps the rule in state and takes in each one that the select reports, as a form
 * would.
 */
import { useState } from "react";
import { expect, test, vi } from "vitest";
import { render } from "vitest-browser-react";
import { GalleryStage } from "../../../design-system/gallery/GalleryStage.tsx";
import { continueSeries } from "../../records/recurrence/continueSeries.ts";
import { RecurrenceRuleSelect, type RecurrenceRuleSelectProps } from "./RecurrenceRuleSelect.tsx";

/**
 * The rule holds the event's local time with a Z: 13:00 at +08:00 is 05:00 UTC, yet it is written
 * as T130000Z.
 */
const ruleOf = (start: string, days: string) =>
  `DTSTART:${start}T130000Z\nRRULE:FREQ=WEEKLY;INTERVAL=1;BYDAY=${days}`;
const picked = ruleOf("20261230", "MO,WE");

test.each<[string, Partial<RecurrenceRuleSelectProps>, string]>([
  ["a new event keeps the weekdays that were picked", {}, "MO,WE"],
  [
    "a stored event that is to repeat also holds its new day",
    { storedRrule: "none", adaptRule: (chosen) => continueSeries(chosen, "none") },
    "TH,MO,WE",
  ],
  ["a stored series goes along", { storedRrule: picked }, "TU,TH"],
])("from Wednesday to Thursday, %s", async (_, props, days) => {
  const onSelectionChange = vi.fn<(rule: string) => void>();
  function Repetition({ date }: { date: string }) {
    const [rule, setRule] = useState(picked);
    onSelectionChange.mockImplementation(setRule);
    return (
      <RecurrenceRuleSelect
        {...props}
        eventTimestamp={Date.parse(`${date}T13:00+08:00`) / 1000}
        currentRrule={rule}
        onSelectionChange={onSelectionChange}
      />
    );
  }
  const { rerender } = await render(<Repetition date="2026-12-30" />, { wrapper: GalleryStage });
  await rerender(<Repetition date="2026-12-31" />);
  // The select reports the moved rule from an effect, so the expectation is polled.
  await expect.poll(() => onSelectionChange.mock.lastCall).toEqual([ruleOf("20261231", days)]);
});
