/*
 * Lets the deposit be entered as a percentage or a fixed amount. `ValueTypeFields` gets three
 * field names, for the kind, the percentage and the amount, so the two numbers have fields of
 * their own.
 */
import { useTranslation } from "react-i18next";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { ValueTypeFields } from "../../../settings/widgets/ValueTypeFields.tsx";
import { fieldAt, type SettingsPathProps } from "./fieldPath.ts";

/**
 * The second kind is called "fixed" here, while a new charge in `ChargesField` uses "amount".
 */
const VALUE_TYPES = [
  { id: "percentage", i18nLabel: "Percentage" },
  { id: "fixed", i18nLabel: "Fixed" },
];

/** The deposit of an online booking. */
export function DepositFields({ path }: SettingsPathProps) {
  const { t } = useTranslation();
  return (
    <Stack $size="S_100">
      <Text>{t("DepositAmount")}:</Text>
      <ValueTypeFields
        types={VALUE_TYPES}
        typeName={fieldAt(path, "p_online_deposit_value_type")}
        percentageName={fieldAt(path, "p_online_deposit_perc")}
        amountName={fieldAt(path, "p_online_deposit_amt")}
        aria-label={t("DepositAmount")}
      />
    </Stack>
  );
}
