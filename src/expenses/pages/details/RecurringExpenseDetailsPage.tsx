/*
 * Shows one recurring expense template: a note on what changes affect, the common facts, and the
 * schedule. The template is read by the id in the address, and `DetailsPage` decides what to show
 * until it arrives or if it fails. The schedule is derived from the template's `rrule`, once as a
 * described pattern and once as the next date.
 */
import { useTranslation } from "react-i18next";
import { useNavigate, useParams } from "react-router";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { useCanUserAccessThisPage } from "../../../core/permissions/useAccess.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { Card } from "../../../design-system/cards/Card.tsx";
import { ColumnLayout } from "../../../design-system/display/layouts/ColumnLayout.tsx";
import { LabelledValue } from "../../../design-system/display/values/LabelledValue.tsx";
import { Icon } from "../../../design-system/icons/Icon.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { buildExpenseTemplateDetailsLink, buildExpenseTemplateEditLink } from "../../records/expenseLinks.ts";
import { describePattern, getNextOccurrence } from "../../records/expenseRules.ts";
import { useRecurringTemplate } from "../../records/useRecurringExpenses.ts";
import { buildTemplateCrumbs } from "../expenseBreadcrumbs.ts";
import styles from "../pages.module.css";
import { DetailsPage } from "./DetailsPage.tsx";
import { FactsCard } from "./FactsCard.tsx";

/**
 * The next occurrence is not read from the record but computed again on each render.
 * `getNextOccurrence` returns a timestamp, which `formatTime` turns into a readable date.
 */
export function RecurringExpenseDetailsPage() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  // The default keeps the id a string for the hook and for both link builders.
  const { templateId = "" } = useParams();
  // The zone used to find the next occurrence and the function that formats it come from the same
  // hook; keep them together, as a date worked out in one zone and shown in another can land on a
  // neighbouring day.
  const { timeZone, formatTime } = useTimeZone();
  // The Edit button is rendered on larger screens, and there it also needs the permission and a
  // template that has been read.
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { canEdit } = useCanUserAccessThisPage({ href: ROUTES.EXPENSES_TEMPLATE_DETAILS });
  // What remains in `reading` supplies `DetailsPage` with the error and the retry function.
  const { template, ...reading } = useRecurringTemplate(templateId);
  // Stands in for an empty description and for a template still being read, so the header and
  // breadcrumb are not blank.
  const title = template?.description || t("RecurringExpenseDetails");
  // Built from the address and not from the template, so the breadcrumb has its link before the
  // reading is done.
  const href = buildExpenseTemplateDetailsLink(templateId);
  return (
    <DetailsPage
      {...reading}
      href={ROUTES.EXPENSES_TEMPLATE_DETAILS}
      record={template}
      name={t("RecurringExpense")}
      listHref={ROUTES.EXPENSES_TEMPLATES}
      header={{
        title,
        breadcrumbs: { items: buildTemplateCrumbs(t, { label: title, href }) },
        actionsSlot: canEdit && template && !isSmallScreen && (
          <SolidButton $color="brand" onPress={() => void navigate(buildExpenseTemplateEditLink(templateId))}>
            {t("Edit")}
          </SolidButton>
        ),
      }}
    >
      {(shown) => (
        <>
          <Card>
            <Stack $direction="horizontal" $size="S_100" $align $spaceBetween>
              <Icon iconName="info" size="small" color="subtle" />
              <Text $preset="pSmall" $colorTheme="subtle" className={styles.grow}>
                {t("TemplateChangesAffectFutureOnly")}
              </Text>
            </Stack>
          </Card>
          <FactsCard header={t("RecurringExpenseDetails")} record={shown} />
          <Card header={t("RecurringSchedule")}>
            <ColumnLayout columns={4} minColumnWidth={220}>
              <LabelledValue label={t("Pattern")}>{describePattern(shown.rrule)}</LabelledValue>
              <LabelledValue label={t("NextOccurrence")}>
                {formatTime({
                  timestamp: getNextOccurrence(shown.rrule, timeZone),
                  format: DATE_FORMAT.FRIENDLY_DATE,
                })}
              </LabelledValue>
            </ColumnLayout>
          </Card>
        </>
      )}
    </DetailsPage>
  );
}
