import { useFormContext, useFormState } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { nowInSeconds } from "../../../../core/time/nowInSeconds.ts";
import { ToggleRow } from "../../../../design-system/choices/ToggleRow.tsx";
import { useField } from "../../../../design-system/forms/useField.ts";
import type { Redeemable } from "../../../records/redeemables/redeemableFacts.ts";
import { HeldDateField } from "./HeldDateField.tsx";

export interface ValidityFieldsProps {
  /** Switching it on gives empty dates today and tomorrow, and errors show before the first save. */
  fillsDates?: boolean;
}

const DAY = 86_400;
const FIRST_YEAR = new Date().getUTCFullYear() - 5;

/** Whether it expires, and if so from when to when it can be used. */
export function ValidityFields({ fillsDates }: ValidityFieldsProps) {
  const { t } = useTranslation();
  const { getValues, setValue, trigger } = useFormContext<Redeemable>();
  const { isSubmitted } = useFormState();
  const {
    value: expires = false,
    onChange,
    isDisabled,
  } = useField<Redeemable, "hasExpiryDate">("hasExpiryDate");
  // Each of the three can mend or cause an error of another.
  const checkDates = () => void ((fillsDates || isSubmitted) && trigger(["validFrom", "expiredAt"]));

  function toggle(isOn: boolean) {
    onChange(isOn);
    if (isOn && fillsDates) {
      const now = nowInSeconds();
      if (!getValues("validFrom")) setValue("validFrom", now, { shouldDirty: true });
      if (!getValues("expiredAt")) setValue("expiredAt", now + DAY, { shouldDirty: true });
    }
    checkDates();
  }

  return (
    <>
      <ToggleRow label={t("HasExpiryDate")} isSelected={expires} isDisabled={isDisabled} onChange={toggle} />
      {expires && (
        <>
          <HeldDateField name="validFrom" onChanged={checkDates} />
          <HeldDateField name="expiredAt" isRequired minYear={FIRST_YEAR} />
        </>
      )}
    </>
  );
}
