/*
 * Draws one voucher line of the grant form: which voucher, and how many of it. The line is read
 * and written through useGrantLine by its index.
 */
import { useTranslation } from "react-i18next";
import { useVouchers } from "../../../../catalogue/records/useVouchers.ts";
import { Select } from "../../../../design-system/selects/Select.tsx";
import type { VoucherLine } from "../../../records/redeemables/grantVouchers.ts";
import styles from "../form.module.css";
import { QuantityField } from "./QuantityField.tsx";
import { useGrantLine } from "./useGrantLine.ts";

export interface VoucherLineInputProps {
  index: number;
}

export function VoucherLineInput({ index }: VoucherLineInputProps) {
  const { t } = useTranslation();
  const { line, change, readError } = useGrantLine<VoucherLine>(index);
  const options = useVouchers().getVoucherOptions();
  // The line holds the whole voucher and not just its id, so a choice is looked up among the
  // options first. Another voucher also clears heldBefore, which belongs to the one before it and
  // would keep the quantity locked.
  return (
    <div className={styles.fields}>
      <Select
        label={t("Voucher")}
        placeholder="-"
        searchable
        items={options}
        selectedKey={line.voucher?.voucherId ?? null}
        onSelectionChange={(id) =>
          id !== line.voucher?.voucherId &&
          change({ voucher: options.find(({ value }) => value === id)?.data, heldBefore: undefined })
        }
        errorMessage={readError("voucher", "Voucher")}
      />
      <QuantityField index={index} isUnsettled={line.heldBefore !== undefined} />
    </div>
  );
}
