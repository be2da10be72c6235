/*
 * Edits how long a voucher is valid, kept as one object in the validity field. The radio cards set
 * its type, and the type decides what else shows: two durations for relative, two dates for
 * exact-date, nothing more for the rest. The inputs all write through change, which merges their
 * part into the object.
 */
import { useTranslation } from "react-i18next";
import type { Voucher } from "../../../../../contracts/records/Voucher.ts";
import { useTessaroScreenBreakpoint } from "../../../../core/device/useTessaroScreenBreakpoint.ts";
import { Card } from "../../../../design-system/cards/Card.tsx";
import { RadioGroup } from "../../../../design-system/choices/RadioGroup.tsx";
import { DurationPicker } from "../../../../design-system/dates/DurationPicker.tsx";
import { TimestampDatePicker } from "../../../../design-system/dates/TimestampDatePicker.tsx";
import { useField } from "../../../../design-system/forms/useField.ts";
import { Stack } from "../../../../design-system/layout/Stack.tsx";
import {
  ACTIVATION_DELAY_OPTIONS,
  VALID_DURATION_OPTIONS,
  VOUCHER_VALIDITY_OPTIONS,
} from "../../../records/offerOptions.ts";
import { ChoiceText } from "../../details/ChoiceText.tsx";
import styles from "../../details/editors.module.css";

/**
 * How far before the current year the end date may go: in 2030 the picker would start at 2025. The
 * start date has no such limit set here.
 */
const YEARS_BACK = 5;

export function VoucherValidityCard() {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  // The whole object is one form field, so each edit has to hand over a complete replacement.
  const { value, onChange } = useField<Voucher, "validity">("validity");
  // A voucher without validity, or with one that lacks a type, is shown as never. This is a
  // default for display and is not stored until something is changed.
  const { type = "never", activationDelay, validDuration, fixedStart, fixedEnd } = value ?? {};
  // The order of the spreads matters: stored values first, then the type shown, then the edit,
  // which wins. Starting from nothing, choosing relative stores just that type; adding a duration
  // then keeps it. Durations and dates of a type no longer chosen stay in the object, so switching
  // back brings them up again.
  const change = (changes: object) => onChange({ ...value, type, ...changes });
  // Shared by both date pickers, which switch to their mobile form on small screens.
  const dateLooks = { allowsEmpty: true, fullWidth: true, isMobile: isSmallScreen };
  // Both dates may be emptied. The picker's null is then stored as undefined, the same as a date
  // that was never set.
  return (
    <Card header={t("Validity")}>
      <Stack>
        <RadioGroup
          variant="card"
          orientation="vertical"
          cardWidth="100%"
          aria-label={t("validityType")}
          value={type}
          onChange={(chosen) => change({ type: chosen })}
          items={VOUCHER_VALIDITY_OPTIONS.map((option) => ({
            ...option,
            render: <ChoiceText title={t(option.i18nLabel)}>{t(option.i18nDescription)}</ChoiceText>,
          }))}
        />
        {type === "relative" && (
          <div className={styles.pair}>
            <DurationPicker
              label={t("ActivationDelay")}
              placeholder={t("NoDelay")}
              description={t("DelayBeforeVoucherBecomesActive")}
              items={ACTIVATION_DELAY_OPTIONS}
              i18n={{ none: t("NoDelay") }}
              value={activationDelay}
              onChange={(duration) => change({ activationDelay: duration })}
            />
            <DurationPicker
              label={t("ValidDuration")}
              placeholder={t("SelectDuration")}
              description={t("HowLongVoucherRemainsValid")}
              items={VALID_DURATION_OPTIONS}
              i18n={{ none: t("None") }}
              value={validDuration}
              onChange={(duration) => change({ validDuration: duration })}
            />
          </div>
        )}
        {type === "exact-date" && (
          <div className={styles.pair}>
            <TimestampDatePicker
              {...dateLooks}
              label={t("StartDate")}
              description={t("WhenVoucherBecomesActive")}
              value={fixedStart}
              onChange={(day) => change({ fixedStart: day ?? undefined })}
            />
            <TimestampDatePicker
              {...dateLooks}
              label={t("EndDate")}
              description={t("WhenVoucherExpires")}
              minYear={new Date().getUTCFullYear() - YEARS_BACK}
              value={fixedEnd}
              onChange={(day) => change({ fixedEnd: day ?? undefined })}
            />
          </div>
        )}
      </Stack>
    </Card>
  );
}
