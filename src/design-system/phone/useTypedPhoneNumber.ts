import { useState } from "react";
import type { TypedPhoneNumber } from "./phoneNumbers.ts";
import type { PhoneNumbers } from "./usePhoneNumbers.ts";

type Owner = {
  value: string | null | undefined;
  onChange: ((value: string | null | undefined) => void) | undefined;
  defaultCountryCode: string;
};

/** The two parts of a number while they are typed. Its owner's value is followed unless it came from here. */
export function useTypedPhoneNumber(
  owner: Owner,
  { splitE164, toE164, isCompletePhoneNumber }: PhoneNumbers,
) {
  const { value, onChange, defaultCountryCode } = owner;
  const [typed, setTyped] = useState(() => splitE164(value ?? "", defaultCountryCode));
  const [hasLeft, setLeft] = useState(false);
  const [seen, setSeen] = useState({ value, defaultCountryCode, isOurs: false });

  if (seen.value !== value || seen.defaultCountryCode !== defaultCountryCode || seen.isOurs) {
    setSeen({ value, defaultCountryCode, isOurs: false });
    if (!seen.isOurs && value !== toE164(typed)) {
      setTyped(splitE164(value ?? "", defaultCountryCode));
      setLeft(false);
    }
  }

  function read(next: Required<TypedPhoneNumber>): string | null | undefined {
    if (next.phoneNo.trim() === "") return null;
    return isCompletePhoneNumber(next) ? toE164(next) : undefined;
  }

  function change(part: TypedPhoneNumber) {
    const next = { ...typed, ...part };
    setTyped(next);
    setSeen({ ...seen, isOurs: true });
    onChange?.(read(next));
  }

  function leave() {
    const number = read(typed);
    if (number) setTyped(splitE164(number, typed.country));
    afterPress(() => setLeft(true));
  }

  return { typed, change, leave, isUnreadable: hasLeft && read(typed) === undefined };
}

/** A press takes the focus before it ends; an error that appears meanwhile would move its button from under it. */
function afterPress(work: () => void): void {
  if (document.querySelector(":active") === null) work();
  else window.addEventListener("mouseup", work, { once: true, capture: true });
}
