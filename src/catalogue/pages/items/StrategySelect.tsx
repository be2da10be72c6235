/*
 * Binds a select to the form's priceStrategy and tells the caller about a new choice before the
 * form has it.
 */
import { useTranslation } from "react-i18next";
import type { PRICE_STRATEGY } from "../../../../contracts/catalogue.ts";
import { useField } from "../../../design-system/forms/useField.ts";
import { Select } from "../../../design-system/selects/Select.tsx";
import type { SelectItem } from "../../../design-system/selects/SelectItem.ts";

export interface StrategySelectProps {
  options: readonly SelectItem<PRICE_STRATEGY>[];
  /** Clears what the chosen strategy has no use for. */
  onChosen(strategy: PRICE_STRATEGY): void;
}

export function StrategySelect({ options, onChosen }: StrategySelectProps) {
  const { t } = useTranslation();
  const field = useField<{ priceStrategy?: PRICE_STRATEGY }, "priceStrategy">(
    "priceStrategy",
    "PricingStrategy",
  );
  // An unset strategy is shown as fixed but not written, so opening a record changes nothing.
  const shown = field.value ?? "fixed";
  return (
    <Select
      isRequired
      fullWidth
      hasDescription
      label={t("PricingStrategy")}
      placeholder={t("ChooseOne")}
      items={options}
      selectedKey={shown}
      isDisabled={field.isDisabled}
      errorMessage={field.errorMessage}
      onBlur={field.onBlur}
      onSelectionChange={(strategy) => {
        // Choosing again what is shown must not clear anything. An unset strategy therefore stays
        // unset when fixed is picked.
        if (strategy === shown) return;
        // Clearing comes first, so the new strategy never meets the old one's values in the form.
        onChosen(strategy);
        field.onChange(strategy);
      }}
    />
  );
}
