/*
 * Chooses the version of a commission pattern from two picture cards, in one column on small
 * screens and two on others. The choice goes into the form's version field, which the rule rows
 * watch to decide whether to ask for members. Picking a card also clears the messages on the
 * rules.
 */
import { useFormContext } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { CommissionPattern } from "../../../../../contracts/records/CommissionPattern.ts";
import { useTessaroScreenBreakpoint } from "../../../../core/device/useTessaroScreenBreakpoint.ts";
import { Card } from "../../../../design-system/cards/Card.tsx";
import { RadioGroup } from "../../../../design-system/choices/RadioGroup.tsx";
import { useField } from "../../../../design-system/forms/useField.ts";
import { Stack } from "../../../../design-system/layout/Stack.tsx";
import { ChoiceText } from "../../details/ChoiceText.tsx";
import styles from "../../details/editors.module.css";
import { PATTERN_TYPE_OPTIONS } from "./ruleOptions.ts";

export function PatternTypeCard() {
  const { t } = useTranslation();
  const { value, onChange, errorMessage } = useField<CommissionPattern, "version">("version", "PatternType");
  // Clearing removes messages only. The rules keep their values, and the next validation can
  // report them again.
  const { clearErrors } = useFormContext();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  return (
    <Card header={t("PatternType")}>
      <RadioGroup
        variant="card"
        cardWidth="auto"
        style={{ display: "grid", gridTemplateColumns: isSmallScreen ? "1fr" : "1fr 1fr" }}
        aria-label={t("PatternType")}
        isInvalid={errorMessage !== undefined}
        errorMessage={errorMessage}
        value={value ? String(value) : null}
        onChange={(chosen) => {
          // Radio values are strings while the form keeps a number. The conversion matters because
          // the rule rows compare with !== 1: a stored "1" would count as different and show the
          // members picker. The value goes back through String for the same reason, with null for
          // no choice.
          onChange(Number(chosen));
          // The rules' members go out of sight.
          clearErrors("conditions");
        }}
        items={PATTERN_TYPE_OPTIONS.map((option) => ({
          ...option,
          render: (
            <Stack $size="S_150" $spaceBetween>
              <ChoiceText title={t(option.i18nLabel)}>{t(option.i18nDescription)}</ChoiceText>
              <img className={styles.versionPicture} src={option.picture} alt="" width={320} height={120} />
            </Stack>
          ),
        }))}
      />
    </Card>
  );
}
