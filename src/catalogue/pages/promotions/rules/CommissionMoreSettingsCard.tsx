/*
 * Offers two switches that decide whether item discounts and whole-bill discounts are included in
 * a commission. Each is bound to its own boolean of the commission pattern in the surrounding
 * form, and neither affects the other. The bill switch also has a popover with a longer
 * explanation and examples.
 */
import { useTranslation } from "react-i18next";
import type { CommissionPattern } from "../../../../../contracts/records/CommissionPattern.ts";
import { Card } from "../../../../design-system/cards/Card.tsx";
import { Checkbox } from "../../../../design-system/choices/Checkbox.tsx";
import { InfoPopover } from "../../../../design-system/display/InfoPopover.tsx";
import { PlainBulletList } from "../../../../design-system/display/PlainBulletList.tsx";
import { useField } from "../../../../design-system/forms/useField.ts";
import { Stack } from "../../../../design-system/layout/Stack.tsx";
import { Text } from "../../../../design-system/typography/Text.tsx";
import styles from "../../details/editors.module.css";

export function CommissionMoreSettingsCard() {
  const { t } = useTranslation();
  // A pattern without this value shows the box unticked through the ?? false below. That fallback
  // is for display and is not itself written to the form.
  const item = useField<CommissionPattern, "itemDiscountIncludedInComm">("itemDiscountIncludedInComm");
  // Handled like the item setting, with a missing value shown as unticked. The info button stands
  // beside this checkbox and not inside it, so opening the help does not toggle the setting.
  const bill = useField<CommissionPattern, "totalBillDiscountIncludedInComm">(
    "totalBillDiscountIncludedInComm",
  );
  return (
    <Card header={t("MoreSettings")}>
      <Stack>
        <Checkbox
          isSelected={item.value ?? false}
          onChange={item.onChange}
          description={t("IncludesItemDiscountDesc")}
        >
          <strong>{t("IncludesItemDiscount")}</strong>
        </Checkbox>
        <div className={styles.withInfo}>
          <Checkbox
            isSelected={bill.value ?? false}
            onChange={bill.onChange}
            description={t("IncludesBillDiscountDesc")}
          >
            <strong>{t("IncludesBillDiscount")}</strong>
          </Checkbox>
          <InfoPopover
            title={t("HowThisWorks")}
            placement="bottom end"
            maxWidth={450}
            description={<BillDiscountHelp />}
          />
        </div>
      </Stack>
    </Card>
  );
}

/**
 * The content of the popover: an explanation, two examples and two notes. Each bullet is a whole
 * translation key, so adding one takes a new key as well as an entry in the list.
 */
function BillDiscountHelp() {
  const { t } = useTranslation();
  return (
    <Stack $size="S_150">
      <Text>{t("BillDiscountDetailedExplanation")}</Text>
      <div className={styles.example}>
        <Text>{t("Example")}:</Text>
        <PlainBulletList items={[t("BillDiscountExample1"), t("BillDiscountExample2")]} />
      </div>
      <Text $preset="h5">{t("ImportantNotes")}</Text>
      <PlainBulletList items={[t("DiscountTypeNote"), t("ManualOverwriteNote")]} />
    </Stack>
  );
}
