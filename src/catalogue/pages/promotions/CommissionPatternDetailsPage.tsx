/*
 * Sets up the page on which a commission pattern is created or changed. EDITOR tells the shared
 * record page which list, routes, texts and form rules to use, and the component puts the cards
 * inside that page. The cards name their fields rather than carry values, so "conditions" has to
 * read the same in the schema, the joins and the rule list. The schema looks at the name, the type
 * and, for one type, the members of the rules.
 */
import { useTranslation } from "react-i18next";
import * as z from "zod/mini";
import { CATALOGUE_TYPE } from "../../../../contracts/catalogue.ts";
import type { CommissionPattern } from "../../../../contracts/records/CommissionPattern.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { NEW_ID } from "../../../core/cache/HeldList.ts";
import { Card } from "../../../design-system/cards/Card.tsx";
import { FormTextField } from "../../../design-system/forms/FormTextField.tsx";
import { filled } from "../../../design-system/forms/textRules.ts";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { SectionHeader } from "../../../design-system/typography/SectionHeader.tsx";
import { PATTERN_LIST } from "../../records/useCommissionPatterns.ts";
import { type CatalogueEditor, CatalogueRecordPage } from "../details/CatalogueRecordPage.tsx";
import styles from "../details/editors.module.css";
import { EMPTY } from "../details/fieldRules.ts";
import { StatusTabs } from "../details/StatusTabs.tsx";
import { CommissionMoreSettingsCard } from "./rules/CommissionMoreSettingsCard.tsx";
import { CommissionRuleRow } from "./rules/CommissionRuleRow.tsx";
import { PatternTypeCard } from "./rules/PatternTypeCard.tsx";
import { RuleList } from "./rules/RuleList.tsx";
import { createCommissionRuleDefaults } from "./rules/ruleOptions.ts";

// The till reads the rules by the pattern's type. With the second one it pays only the members that a rule names.
const SCHEMA = z
  .looseObject({ name: filled, version: z.literal([1, 2], EMPTY) })
  .check(({ value, issues }) => {
    // The loose object vouches for name and version alone, so conditions is read as possibly
    // absent, and a pattern without rules passes.
    const { version, conditions }: Partial<CommissionPattern> = value;
    conditions?.forEach(({ memberIds }, rule) => {
      // An empty list is refused, a missing one is not: with version 2, memberIds of [] has length
      // 0 and is reported, while an absent memberIds gives undefined, which differs from 0.
      if (version !== 2 || memberIds?.length !== 0) return;
      // The index leads the message to the right row: for the second rule the path is conditions,
      // 1, memberIds.
      const path = ["conditions", rule, "memberIds"];
      issues.push({ code: "custom", path, message: EMPTY.error, input: memberIds });
    });
  });

/**
 * A new pattern starts with nothing but its placeholder id. It has no version, so the schema
 * refuses it until a pattern type is chosen.
 */
const EDITOR: CatalogueEditor<CommissionPattern> = {
  list: PATTERN_LIST,
  type: CATALOGUE_TYPE.COMMISSION_PATTERN,
  createRoute: ROUTES.CATALOGUES_COMMISSION_PATTERNS_CREATE,
  detailsRoute: ROUTES.CATALOGUES_COMMISSION_PATTERNS_DETAILS,
  i18nName: "CommissionPattern",
  i18nList: "Commission",
  i18nCreate: "CreatePattern",
  defaults: { patternId: NEW_ID },
  form: {
    schema: SCHEMA,
    joins: {
      conditions: {
        // Rules are told apart by this id and not by their place, so a rule that has moved can
        // still be matched with its other copies. The fallback to id applies when conditionId is
        // null or undefined, not when it is empty text.
        idOf: ({ conditionId, id }) => conditionId ?? id,
        fields: { itemIds: { kind: "itemType" } },
      },
    },
    fieldNames: { name: "Name", version: "PatternType", conditions: "Members" },
    keepsFieldsOpen: true,
    savesOnlyChanges: true,
  },
};

/**
 * RuleList receives the function that makes a rule, not a finished rule, so added rules need not
 * share one object.
 */
export function CommissionPatternDetailsPage() {
  const { t } = useTranslation();
  return (
    <CatalogueRecordPage editor={EDITOR}>
      <StatusTabs />
      <Card header={t("PatternDetails")}>
        <Stack>
          <div className={styles.nameRow}>
            <FormTextField
              name="name"
              i18nName="Name"
              isRequired
              label={t("Name")}
              placeholder={t("PatternNamePlaceholder")}
            />
            <FormTextField name="reference" optional label={t("Reference")} placeholder="COMMS-123" />
          </div>
          <FormTextField
            name="description"
            isMultiline
            optional
            label={t("Description")}
            placeholder={t("CommsPatternDescPlaceholder")}
          />
        </Stack>
      </Card>
      <CommissionMoreSettingsCard />
      <PatternTypeCard />
      <Card
        header={<SectionHeader description={t("SpecifyCommissionPatternDesc")}>{t("Rules")}</SectionHeader>}
      >
        <RuleList
          name="conditions"
          title={t("Rule")}
          createRule={createCommissionRuleDefaults}
          Row={CommissionRuleRow}
        />
      </Card>
    </CatalogueRecordPage>
  );
}
