import { useTranslation } from "react-i18next";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { FormNumberField } from "../../../design-system/forms/FormNumberField.tsx";
import { useField } from "../../../design-system/forms/useField.ts";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { PillTabs } from "../../../design-system/tabs/PillTabs.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { fieldAt, type SettingsPathProps } from "./fieldPath.ts";

const VALUE_TYPES = [
  { id: "percentage", i18nLabel: "Percentage" },
  { id: "fixed", i18nLabel: "Fixed" },
] as const;

/** The deposit of an online booking. Both numbers are kept; the type says which one counts. */
export function DepositFields({ path }: SettingsPathProps) {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { value, onChange } = useField<Record<string, "percentage" | "fixed" | undefined>>(
    fieldAt(path, "p_online_deposit_value_type"),
  );
  return (
    <Stack>
      <Stack $size="S_100" style={{ alignItems: "flex-start" }}>
        <Text>{t("DepositAmount")}:</Text>
        <PillTabs
          items={VALUE_TYPES}
          selectedItem={value}
          onItemSelected={onChange}
          fullWidth={isSmallScreen}
          aria-label={t("DepositAmount")}
        />
      </Stack>
      {value === "percentage" ? (
        <FormNumberField
          key="percentage"
          name={fieldAt(path, "p_online_deposit_perc")}
          i18nLabel="Percentage"
          unit="percent"
        />
      ) : (
        <FormNumberField
          key="amount"
          name={fieldAt(path, "p_online_deposit_amt")}
          i18nLabel="Amount"
          unit="money"
        />
      )}
    </Stack>
  );
}
