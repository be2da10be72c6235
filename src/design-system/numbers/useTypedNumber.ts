import { useLayoutEffect, useState } from "react";
import { createReports } from "../behaviour/createReports.ts";

/** A number that belongs to the owner, if there is one, and the text in which somebody is typing it. */
export function useTypedNumber(
  value: number | undefined,
  defaultValue: number | undefined,
  onChange: ((value: number) => void) | undefined,
) {
  const [number, setNumber] = useState(value ?? defaultValue);
  const [draft, setDraft] = useState<string>();
  const [reports] = useState(() => createReports(value));

  useLayoutEffect(() => {
    const isAwaited = reports.latest() !== undefined;
    if (reports.takeAnswer(value)) return;
    setNumber(value ?? defaultValue);
    // Emptied by the owner, such as a form that was sent with the Enter key: what was typed is done with.
    if (value === undefined && !isAwaited) setDraft(undefined);
  }, [reports, value, defaultValue]);

  function report(next: number) {
    setNumber(next);
    // An owner that has the number already gives no answer.
    if (next !== value) reports.add(next);
    onChange?.(next);
  }
  return { number, draft, setDraft, report };
}
