/*
 * Lets the user choose the package type, its validity and its colour. The type decides more than
 * this card: it shows or hides the expiry checkbox, and it determines which rows the items table
 * may hold. A change of type therefore validates the existing rows again, but does not alter or
 * remove them.
 */
import { useFormContext } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { CataloguePackage } from "../../../../../contracts/records/CataloguePackage.ts";
import { useTessaroScreenBreakpoint } from "../../../../core/device/useTessaroScreenBreakpoint.ts";
import { Card } from "../../../../design-system/cards/Card.tsx";
import { Checkbox } from "../../../../design-system/choices/Checkbox.tsx";
import { RadioGroup } from "../../../../design-system/choices/RadioGroup.tsx";
import { useField } from "../../../../design-system/forms/useField.ts";
import { Stack } from "../../../../design-system/layout/Stack.tsx";
import { ChoiceText } from "../../details/ChoiceText.tsx";
import { ColourField } from "../../details/ColourField.tsx";
import styles from "../../details/editors.module.css";
import { DurationField } from "../DurationField.tsx";
import { PACKAGE_TYPE_OPTIONS } from "./packageForm.ts";

/**
 * ISO 8601 durations: one, three and six months, and one year.
 */
const VALIDITIES = ["P1M", "P3M", "P6M", "P1Y"];

export function PackageSettingsSection() {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { trigger, getValues } = useFormContext<CataloguePackage>();
  const type = useField<CataloguePackage, "type">("type", "Type");
  // Hooked up whatever the type is, since a hook may not be called conditionally; just the
  // checkbox depends on "credit". A missing value shows as unticked.
  const tracking = useField<CataloguePackage, "trackCreditExpiry">("trackCreditExpiry");
  return (
    <Card header={t("PackageSettings")}>
      <Stack>
        <RadioGroup
          variant="card"
          isRequired
          orientation={isSmallScreen ? "vertical" : "horizontal"}
          cardWidth="100%"
          aria-label={t("Type")}
          value={type.value}
          isDisabled={type.isDisabled}
          onChange={(chosen) => {
            // The new type has to be in the form before the rows are validated, or they would be
            // checked against the old one. A bundle with a Service row that becomes a credit
            // package gets its error here at once. With no rows the check is skipped, so that
            // choosing a type does not already complain about a missing item.
            type.onChange(chosen);
            // Which rows are allowed goes with the type.
            if (getValues("items")?.length) void trigger("items");
          }}
          items={PACKAGE_TYPE_OPTIONS.map((option) => ({
            ...option,
            render: <ChoiceText title={t(option.i18nLabel)}>{t(option.i18nDescription)}</ChoiceText>,
          }))}
        />
        {type.value === "credit" && (
          <Checkbox
            isSelected={tracking.value === true}
            isDisabled={tracking.isDisabled}
            onChange={tracking.onChange}
          >
            {t("TrackCreditWithExpiry")}
          </Checkbox>
        )}
        <div className={styles.pair}>
          <DurationField
            name="validityDuration"
            i18nLabel="ValidityDuration"
            placeholder={t("NeverExpire")}
            items={VALIDITIES}
            i18n={{ none: t("NeverExpire") }}
          />
          <ColourField label={t("DisplayColour")} placeholder={t("ChooseOne")} />
        </div>
      </Stack>
    </Card>
  );
}
