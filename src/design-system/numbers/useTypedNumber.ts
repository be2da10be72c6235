import { useState } from "react";

/** A number that belongs to the owner, if there is one, and the text in which somebody is typing it. */
export function useTypedNumber(
  value: number | undefined,
  defaultValue: number | undefined,
  onChange: ((value: number) => void) | undefined,
) {
  const [number, setNumber] = useState(value ?? defaultValue);
  const [draft, setDraft] = useState<string>();
  const [seen, setSeen] = useState({ value, isOurs: false });

  if (seen.value !== value || seen.isOurs) {
    setSeen({ value, isOurs: false });
    if (seen.value !== value) {
      setNumber(value);
      // Emptied by the owner, such as a form that was sent with the Enter key: what was typed is done with.
      if (value === undefined && !seen.isOurs) setDraft(undefined);
    }
  }

  function report(next: number) {
    setNumber(next);
    setSeen({ value, isOurs: true });
    onChange?.(next);
  }
  return { number, draft, setDraft, report };
}
