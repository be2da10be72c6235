/*
 * Lets the salon choose which details a customer is asked for, with one checkbox per system field.
 * The boxes share a single form value, the list of field rows: each box finds its own row in it
 * and writes the whole list back when it is ticked or unticked.
 */
import { useTranslation } from "react-i18next";
import type { BookingWebsiteFormField } from "../../../../../../contracts/records/BookingWebsiteClientSettings.ts";
import { Checkbox } from "../../../../../design-system/choices/Checkbox.tsx";
import { useField } from "../../../../../design-system/forms/useField.ts";
import { Stack } from "../../../../../design-system/layout/Stack.tsx";
import { SectionHeader } from "../../../../../design-system/typography/SectionHeader.tsx";
import { changeVisibility, completeRows, SYSTEM_FIELDS } from "../../../../records/fieldRows.ts";

export function CustomerDetailsPanel() {
  const { t } = useTranslation();
  return (
    <Stack>
      <SectionHeader $preset="h5" description={t("CompCustInfoDesc")}>
        {t("CompCustInfo")}
      </SectionHeader>
      {SYSTEM_FIELDS.map((field) => (
        <CustomerFieldBox key={field.fieldId} {...field} />
      ))}
    </Stack>
  );
}

/** Ticked for what the list of the booking experience page shows or requires. */
function CustomerFieldBox({ fieldId, i18nLabel }: (typeof SYSTEM_FIELDS)[number]) {
  const { t } = useTranslation();
  // Undefined until a list has been stored, hence the empty list below.
  const { value, onChange, isDisabled } = useField<Record<string, BookingWebsiteFormField[] | undefined>>(
    "websiteClientSettings.bf_customerFields",
  );
  // The list is completed before the search, so that a system field the stored list lacks can
  // still have a row to show and change.
  const rows = completeRows(value ?? [], SYSTEM_FIELDS, []);
  // The type is compared as well as the id, so a row of another type with the same id is not taken
  // for this one.
  const row = rows.find((candidate) => candidate.fieldType === "system" && candidate.fieldId === fieldId);

  // "required" and "show" both count as ticked. Ticking writes "show" and unticking writes "hide",
  // so a required row keeps its state just as long as its box is left alone.
  return (
    <Checkbox
      isSelected={row !== undefined && row.visibility !== "hide"}
      onChange={(isAsked) => row && onChange(changeVisibility(rows, row, isAsked ? "show" : "hide"))}
      isDisabled={isDisabled}
    >
      {t(i18nLabel)}
    </Checkbox>
  );
}
