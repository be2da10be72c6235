/*
 * Shows the repeat pattern of a recurring expense as a card that links to the template's details.
 * The pattern text and the next date both come from the template's rrule, and the date also
 * depends on the time zone that useTimeZone gives.
 */
import { useTranslation } from "react-i18next";
import type { RecurringExpenseTemplate } from "../../../../contracts/records/Expense.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { Text } from "../../../design-system/typography/Text.tsx";
import { buildExpenseTemplateDetailsLink } from "../../records/expenseLinks.ts";
import { describePattern, getNextOccurrence } from "../../records/expenseRules.ts";
import { RecurringLinkCard } from "../RecurringLinkCard.tsx";

export interface SeriesCardProps {
  template: RecurringExpenseTemplate;
}

export function SeriesCard({ template: { templateId, rrule } }: SeriesCardProps) {
  const { t } = useTranslation();
  const { timeZone, formatTime } = useTimeZone();
  // When no next occurrence comes back, the line with the date is left out, while the pattern and
  // the link text stay.
  const next = getNextOccurrence(rrule, timeZone);
  return (
    <RecurringLinkCard href={buildExpenseTemplateDetailsLink(templateId)}>
      <Text>{t("RecurringSeriesPattern", { pattern: describePattern(rrule) })}</Text>
      {next && (
        <Text $preset="pSmall" $colorTheme="subtle">
          {`${t("NextOccurrence")}: ${formatTime({ timestamp: next, format: DATE_FORMAT.FRIENDLY_DATE })}`}
        </Text>
      )}
      <Text $preset="pSmall" $colorTheme="subtle">
        {`${t("ManageTemplate")} →`}
      </Text>
    </RecurringLinkCard>
  );
}
