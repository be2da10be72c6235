/*
 * Draws the rows for the two kinds of reward rule: those that collect points and those that redeem
 * them. Both begin with the same fields for the item type and the items, then add their own
 * number. Changes go up as partial rules through onChange, and the rule list writes them to the
 * form field by field.
 */
import { useTranslation } from "react-i18next";
import type {
  RewardCollectionRule,
  RewardRedemptionRule,
  RewardRule,
} from "../../../../../contracts/records/RewardProgram.ts";
import { NumberField } from "../../../../design-system/numbers/NumberField.tsx";
import { Select } from "../../../../design-system/selects/Select.tsx";
import { PillTabs } from "../../../../design-system/tabs/PillTabs.tsx";
import { Text } from "../../../../design-system/typography/Text.tsx";
import { completeCollectionRule } from "../../../records/rules.ts";
import styles from "../../details/editors.module.css";
import { ChoicesOrAll } from "./ChoicesOrAll.tsx";
import type { RuleRowProps } from "./RuleList.tsx";
import { POINTS_ON_PURCHASE_TYPE_TABS, REWARD_ITEM_TYPE_OPTIONS } from "./ruleOptions.ts";

/**
 * The tabs decide how the number is read and labelled, and changing the tab leaves the number as
 * it was.
 */
export function RewardCollectionRuleRow(props: RuleRowProps<RewardCollectionRule>) {
  const { rule, onChange } = props;
  const { t } = useTranslation();
  // Completed for display, so a stored rule without a type still has a tab selected. That type may
  // not be in the form yet, which is why the number field sends it along with the points:
  // otherwise a number could be stored without the type it was entered under.
  const { pointsOnPurchaseType: type, pointsOnPurchase } = completeCollectionRule(rule);
  return (
    <>
      <ItemFields {...props} />
      <Text $preset="h5">{t("PointsRewardCalculation")}</Text>
      <div className={styles.tabsAndValue}>
        <PillTabs
          fullWidth
          items={POINTS_ON_PURCHASE_TYPE_TABS}
          selectedItem={type}
          onItemSelected={(pointsOnPurchaseType) => onChange({ pointsOnPurchaseType })}
        />
        <NumberField
          fullWidth
          minValue={0}
          label={t(type === "PERCENTAGE" ? "Percentage" : "Absolute")}
          value={pointsOnPurchase}
          onChange={(points) => onChange({ pointsOnPurchaseType: type, pointsOnPurchase: points })}
        />
      </div>
    </>
  );
}

/**
 * The points are stored twice, as a number and as text, and both go up in one change so that they
 * stay equal: 50 is kept as 50 and "50". The field takes whole points only.
 */
export function RewardRedemptionRuleRow(props: RuleRowProps<RewardRedemptionRule>) {
  const { rule, onChange } = props;
  const { t } = useTranslation();
  return (
    <>
      <ItemFields {...props} />
      <NumberField
        fullWidth
        minValue={0}
        label={t("PointsToRedeem")}
        formatOptions={{ maximumFractionDigits: 0 }}
        placeholder={t("RedemptionPointsPlaceholder")}
        value={rule.redemptionPoints ?? null}
        onChange={(points) => onChange({ redemptionPoints: points, redemptionPointsStr: String(points) })}
      />
    </>
  );
}

/**
 * Ids belong to one kind of item, so another type empties the list in the same change. Picking the
 * current type again does nothing, since it would otherwise wipe the chosen items. The picker
 * appears only for a type that has options.
 */
function ItemFields({ rule: { itemType, itemIds }, onChange, itemOptions }: RuleRowProps<RewardRule>) {
  const { t } = useTranslation();
  return (
    <>
      <Select
        fullWidth
        label={t("CatalogueItemType")}
        placeholder={t("SelectOne")}
        items={REWARD_ITEM_TYPE_OPTIONS}
        selectedKey={itemType ?? null}
        onSelectionChange={(chosen) => chosen !== itemType && onChange({ itemType: chosen, itemIds: [] })}
      />
      {itemType && itemOptions[itemType] && (
        <ChoicesOrAll
          label={t(itemType)}
          placeholder={t("SelectItems")}
          {...itemOptions[itemType]}
          ids={itemIds}
          onChange={(ids) => onChange({ itemIds: ids })}
        />
      )}
    </>
  );
}
