/*
 * Offers the variants of a service as rows to be picked, below a first row that stands for the
 * service without a variant. All rows take the service's colour, as variants are drawn without one
 * of their own.
 */
import { useTranslation } from "react-i18next";
import type { CatalogueVariant } from "../../../../contracts/records/CatalogueItem.ts";
import type { Service } from "../../../../contracts/records/Service.ts";
import { formatMoneyValue } from "../../../core/money/formatMoney.ts";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";
import styles from "./pickers.module.css";
import { ServiceRow } from "./ServiceRow.tsx";

export interface VariantListProps {
  /**
   * If it has no variants, only the first row is left.
   */
  service: Service;
  /** Without one for the service as it is. */
  onVariantSelected: (variant?: CatalogueVariant) => void;
}

/**
 * The arrow around onVariantSelected in the first row is needed: ServiceRow gives onPress to the
 * button's onClick, so the bare callback would get the click event as its variant.
 */
export function VariantList({ service: { variants, colorCode }, onVariantSelected }: VariantListProps) {
  const { t } = useTranslation();
  const currency = useBusinessCurrency();
  return (
    <div className={styles.variants}>
      <Stack $size="S_100">
        <ServiceRow
          name={t("NoVariant")}
          facts={t("SelectServiceWithoutVariant")}
          colorCode={colorCode}
          onPress={() => onVariantSelected()}
        />
        {variants?.map((variant) => (
          <ServiceRow
            key={variant.id}
            name={variant.name}
            facts={formatMoneyValue(variant.price, currency)}
            description={variant.description}
            colorCode={colorCode}
            onPress={() => onVariantSelected(variant)}
          />
        ))}
      </Stack>
    </div>
  );
}
