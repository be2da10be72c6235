import { useLayoutEffect, useState } from "react";
import { createReports } from "../behaviour/createReports.ts";
import { useStableCallback } from "../behaviour/useStableCallback.ts";
import type { TypedPhoneNumber } from "./phoneNumbers.ts";
import { isUnreadablePhoneNo, packUnreadablePhoneNo, unpackUnreadablePhoneNo } from "./phoneRule.ts";
import type { PhoneNumbers } from "./usePhoneNumbers.ts";

type Owner = {
  value: string | null | undefined;
  onChange: ((value: string | null) => void) | undefined;
  defaultCountryCode: string;
  isKept: boolean;
};

/** The two parts of a number while they are typed. Its owner's value is followed unless it came from here. */
export function useTypedPhoneNumber(owner: Owner, phoneNumbers: PhoneNumbers) {
  const { onChange, defaultCountryCode, isKept } = owner;
  const { splitE164, toE164, isCompletePhoneNumber } = phoneNumbers;
  const value = owner.value || null;
  function split(): Partial<Required<TypedPhoneNumber>> {
    if (value === null) return {};
    return isUnreadablePhoneNo(value) ? unpackUnreadablePhoneNo(value) : splitE164(value, defaultCountryCode);
  }
  const [parts, setParts] = useState(split);
  // What was left unfinished in an earlier field says so at once.
  const [hasLeft, setLeft] = useState(isUnreadablePhoneNo(value));
  const [reports] = useState(() => createReports(value));
  const typed = { phoneNo: "", country: defaultCountryCode, ...parts };

  const follow = useStableCallback(() => {
    setParts(split());
    setLeft(false);
  });
  useLayoutEffect(() => {
    if (!reports.takeAnswer(value)) follow();
  }, [reports, value, follow]);

  function read(next: Required<TypedPhoneNumber>): string | null {
    if (next.phoneNo.trim() === "" && !isKept) return null;
    return (isCompletePhoneNumber(next) && toE164(next)) || packUnreadablePhoneNo(next);
  }

  function change(part: Partial<Required<TypedPhoneNumber>>) {
    const next = { ...typed, ...part };
    const number = read(next);
    setParts(next);
    // An owner that has the number already gives no answer.
    if (number !== value) reports.add(number);
    onChange?.(number);
  }

  function leave() {
    const number = read(typed);
    // A stored number that would be read otherwise today shows as it is until somebody changes it.
    const isTidied = number === value && number !== null && !isUnreadablePhoneNo(number);
    if (isTidied) setParts(splitE164(number, typed.country));
    afterPress(() => setLeft(true));
  }

  return { typed, change, leave, isUnreadable: hasLeft && isUnreadablePhoneNo(read(typed)) };
}

/** A press takes the focus before it ends; an error that appears meanwhile would move its button from under it. */
function afterPress(work: () => void): void {
  if (document.querySelector(":active") === null) work();
  else window.addEventListener("mouseup", work, { once: true, capture: true });
}
