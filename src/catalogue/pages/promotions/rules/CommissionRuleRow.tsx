/*
 * Edits one commission rule in two halves: when it applies, and what it gives. The row first fills
 * the gaps of the stored rule according to the pattern's version, then hands the completed rule to
 * both sections. Each control reports just the field it changed through onChange, and the rule
 * list writes that into the form. The new value then comes back down as the next rule. The row
 * must stand inside the pattern's form, because it reads the version from there.
 */
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type {
  CommissionPattern,
  CommissionRule,
} from "../../../../../contracts/records/CommissionPattern.ts";
import { translateFieldError } from "../../../../core/values/translateFieldError.ts";
import { Checkbox } from "../../../../design-system/choices/Checkbox.tsx";
import { NumberField } from "../../../../design-system/numbers/NumberField.tsx";
import { Select } from "../../../../design-system/selects/Select.tsx";
import { PillTabs } from "../../../../design-system/tabs/PillTabs.tsx";
import { Text } from "../../../../design-system/typography/Text.tsx";
import { useBusinessCurrency } from "../../../../payments/records/useBusinessCurrency.ts";
import { useMembers } from "../../../../team/records/useMembers.ts";
import { ALL, type CompleteCommissionRule, completeCommissionRule } from "../../../records/rules.ts";
import styles from "../../details/editors.module.css";
import { ChoicesOrAll } from "./ChoicesOrAll.tsx";
import type { RuleRowProps } from "./RuleList.tsx";
import {
  COMMISSION_ITEM_TYPE_OPTIONS,
  COMMISSION_VALUE_TYPE_TABS,
  COMMISSION_WORK_TYPE_OPTIONS,
} from "./ruleOptions.ts";

export type CommissionRuleRowProps = RuleRowProps<CommissionRule>;

/** Shows what the till pays by the rule, also where a stored one leaves something out. */
export function CommissionRuleRow(props: CommissionRuleRowProps) {
  // Watched here and not passed in, so that the row is drawn again as soon as another pattern type
  // is picked.
  const version = useWatch<CommissionPattern, "version">({ name: "version" });
  // Only the shown rule is completed. onChange is still the one from the list, so a filled-in
  // value does not reach the form merely by being displayed.
  const shown = { ...props, version, rule: completeCommissionRule(props.rule, version) };
  return (
    <div className={styles.cards}>
      <CommissionRuleWhenSection {...shown} />
      <CommissionRuleGivesSection {...shown} />
    </div>
  );
}

/**
 * Narrows the rule to its completed form, so the sections need no fallbacks for what
 * completeCommissionRule fills in.
 */
interface SectionProps extends CommissionRuleRowProps {
  rule: CompleteCommissionRule;
  version: CommissionPattern["version"];
}

/**
 * The members picker is hidden for version 1 alone, so a pattern with no version yet shows it. The
 * item picker needs a chosen type that has a list in itemOptions. Top-ups have none, and naming
 * "Topup" in the condition also lets TypeScript accept the lookup. Item options are spread in
 * whole, so that findElsewhere comes along for chosen items missing from the list.
 */
function CommissionRuleWhenSection({ rule, version, errors, onChange, itemOptions }: SectionProps) {
  const { t } = useTranslation();
  const { memberOptions } = useMembers();
  // Null means that nothing is chosen yet; for the item type it also keeps the item picker away.
  const { workType = null, itemType = null } = rule;
  const selectLooks = { isRequired: true, fullWidth: true, placeholder: t("SelectOne") };
  return (
    <div className={styles.column}>
      <Text $preset="h5">{t("When")}</Text>
      <div className={styles.pair}>
        <Select
          {...selectLooks}
          label={t("WorkType")}
          items={COMMISSION_WORK_TYPE_OPTIONS}
          selectedKey={workType}
          onSelectionChange={(chosen) => onChange({ workType: chosen })}
        />
        {version !== 1 && (
          <ChoicesOrAll
            label={t("Members")}
            placeholder={t("SelectMembers")}
            options={[{ value: ALL, label: t("AllMembers") }, ...memberOptions]}
            ids={rule.memberIds}
            errorMessage={translateFieldError("Members", errors?.memberIds?.message)}
            onChange={(memberIds) => onChange({ memberIds })}
          />
        )}
      </div>
      <div className={styles.pair}>
        <Select
          {...selectLooks}
          label={t("CatalogueItemType")}
          items={COMMISSION_ITEM_TYPE_OPTIONS}
          selectedKey={itemType}
          onSelectionChange={(chosen) => onChange({ itemType: chosen })}
        />
        {itemType && itemType !== "Topup" && itemOptions[itemType] && (
          <ChoicesOrAll
            hasDescription
            label={t(itemType)}
            placeholder={t("SelectItems")}
            {...itemOptions[itemType]}
            ids={rule.itemIds}
            onChange={(itemIds) => onChange({ itemIds })}
          />
        )}
      </div>
      <Checkbox
        isSelected={rule.includesRedemption}
        onChange={(includesRedemption) => onChange({ includesRedemption })}
      >
        {t("IncludesRedemption")}
      </Checkbox>
    </div>
  );
}

/**
 * Switching the tab sends only the type and leaves the number alone, so a value of 10 goes from 10
 * % to 10 in the business currency.
 */
function CommissionRuleGivesSection({ rule: { commsType, commsValue }, onChange }: SectionProps) {
  const { t } = useTranslation();
  const currency = useBusinessCurrency();
  // Anything other than "amount" is presented as a percentage. This one flag picks label, currency
  // and the % sign, which keeps the three in step.
  const isAmount = commsType === "amount";
  return (
    <div className={styles.column}>
      <Text $preset="h5">{t("GivesCommissions")}</Text>
      <div className={styles.tabsAndValue}>
        <PillTabs
          fullWidth
          items={COMMISSION_VALUE_TYPE_TABS}
          selectedItem={commsType}
          onItemSelected={(chosen) => onChange({ commsType: chosen })}
        />
        <NumberField
          isRequired
          fullWidth
          minValue={0}
          label={t(isAmount ? "Value" : "Percentage")}
          currency={isAmount ? currency : undefined}
          shadowTextBack={isAmount ? undefined : "%"}
          value={commsValue}
          onChange={(value) => onChange({ commsValue: value })}
        />
      </div>
    </div>
  );
}
