/*
 * Shows the staff on the booking as tiles, and below them the members whom the customer asked for.
 * The two lists are separate values of the form: changing the tiles goes through setStaffs and
 * leaves the requested ids alone. As long as nobody is chosen, adding is offered by the empty
 * tiles, later by the heading.
 */
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { getMemberName } from "../../../../rules/getMemberName.ts";
import { buildTeamDetailsLink } from "../../../core/addresses/recordLinks.ts";
import { SelectedItemTiles } from "../../../design-system/lists/SelectedItemTiles.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { useMembers } from "../../../team/records/useMembers.ts";
import { BookingStaffTile } from "../pickers/BookingStaffTile.tsx";
import { FormSection } from "./FormSection.tsx";
import { useBookingEntries, useBookingField, useBookingForm } from "./useBookingForm.ts";

export interface EventStaffSectionProps {
  /** Opens the picker. */
  onAdd: () => void;
}

export function EventStaffSection({ onAdd }: EventStaffSectionProps) {
  const { t } = useTranslation();
  const form = useBookingForm();
  // Used in place of the field's own handler, so that staff are set through the booking's entries.
  const { setStaffs } = useBookingEntries(form);
  const { value, ref, isDisabled } = useBookingField("staffs");
  const staffs = value ?? [];
  // Watched, not read once, so the line below the tiles follows the form.
  const requestedStaffIds = useWatch({ control: form.control, name: "requestedStaffIds" });
  // The line depends on the members found, not on the ids: if the lookup returns nobody, nothing
  // is written.
  const requested = useMembers().getMembersByIds(requestedStaffIds ?? []);
  return (
    <FormSection
      iconName="member"
      title={t("Staffs")}
      focusRef={ref}
      onAdd={staffs.length && !isDisabled ? onAdd : undefined}
    >
      <SelectedItemTiles
        tile={BookingStaffTile}
        items={staffs}
        idBy="staffId"
        linkLabelHref={({ staffId }) => buildTeamDetailsLink({ id: staffId })}
        onChange={isDisabled ? undefined : setStaffs}
        emptyText={t("NoFieldSelectedd", { field: t("Staff") })}
        emptyAction={isDisabled ? undefined : onAdd}
      />
      {requested.length > 0 && (
        <Text $preset="subtitle" $colorTheme="subtle">
          {t("CustomerRequested", { members: requested.map(getMemberName).join(", ") })}
        </Text>
      )}
    </FormSection>
  );
}
