/*
 * Sets up the page on which a reward program is created, changed or copied. EDITOR ties the
 * program list and its routes to the shared record page, and the component fills that page with
 * the details, the two rule lists and the cash redemption card. Earning and redeeming rules live
 * side by side under conditions and are treated alike when joined, but each list has its own row
 * and its own function for making a rule.
 */
import { useTranslation } from "react-i18next";
import * as z from "zod/mini";
import { CATALOGUE_TYPE } from "../../../../contracts/catalogue.ts";
import type { RewardProgram, RewardRule } from "../../../../contracts/records/RewardProgram.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { NEW_ID } from "../../../core/cache/HeldList.ts";
import { Card } from "../../../design-system/cards/Card.tsx";
import { FormTextField } from "../../../design-system/forms/FormTextField.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { PROGRAM_LIST } from "../../records/useRewardPrograms.ts";
import { type CatalogueEditor, CatalogueRecordPage } from "../details/CatalogueRecordPage.tsx";
import styles from "../details/editors.module.css";
import { nameCopy } from "../details/nameCopy.ts";
import { StatusTabs } from "../details/StatusTabs.tsx";
import { CashRedemptionCard } from "./rules/CashRedemptionCard.tsx";
import { RuleList } from "./rules/RuleList.tsx";
import { RewardCollectionRuleRow, RewardRedemptionRuleRow } from "./rules/rewardRuleRows.tsx";
import { createCollectionRule, createRedemptionRule } from "./rules/ruleOptions.ts";

/**
 * Item ids mean something only together with the item type, so the two are joined: a rule for a
 * spa service that is switched to products ends up with an empty itemIds. The const assertion
 * keeps "itemType" as a literal type instead of widening it to string.
 */
const RULE_JOIN = {
  // Unlike commission rules, these are matched by id alone.
  idOf: ({ id }: RewardRule) => id,
  fields: { itemIds: { kind: "itemType" } },
} as const;

/**
 * The nesting of the joins follows the record: conditions is an object with two lists, not a list
 * itself, so the rule join is given once for each of them.
 */
const EDITOR: CatalogueEditor<RewardProgram> = {
  list: PROGRAM_LIST,
  type: CATALOGUE_TYPE.REWARD_PROGRAM,
  createRoute: ROUTES.CATALOGUES_REWARD_PROGRAM_CREATE,
  detailsRoute: ROUTES.CATALOGUES_REWARD_PROGRAM_DETAILS,
  i18nName: "RewardProgram",
  i18nList: "RewardProgram",
  i18nCreate: "CreateProgram",
  defaults: { programId: NEW_ID },
  copy: nameCopy,
  // Nothing is checked here: the services decide.
  form: {
    schema: z.looseObject({}),
    joins: { conditions: { fields: { collection: RULE_JOIN, redemption: RULE_JOIN } } },
    keepsFieldsOpen: true,
    savesOnlyChanges: true,
  },
};

/**
 * The dotted names lead into the nested conditions object and must agree with the keys under joins
 * in EDITOR.
 */
export function RewardProgramDetailsPage() {
  const { t } = useTranslation();
  return (
    <CatalogueRecordPage editor={EDITOR}>
      <StatusTabs />
      <Card header={t("ProgramDetails")}>
        <Stack>
          <FormTextField name="name" label={t("ProgramName")} placeholder={t("PlatinumRewardProgram")} />
          <FormTextField
            name="description"
            isMultiline
            label={t("Description")}
            placeholder={t("RewardProgramDescDesc")}
          />
        </Stack>
      </Card>
      <div className={styles.cards}>
        <Card header={t("EarningPoints")}>
          <RuleList
            name="conditions.collection"
            title={t("Condition")}
            createRule={createCollectionRule}
            Row={RewardCollectionRuleRow}
          />
        </Card>
        <Card header={t("RedeemingPoints")}>
          <RuleList
            name="conditions.redemption"
            title={t("Condition")}
            createRule={createRedemptionRule}
            Row={RewardRedemptionRuleRow}
          />
        </Card>
      </div>
      <CashRedemptionCard />
    </CatalogueRecordPage>
  );
}
