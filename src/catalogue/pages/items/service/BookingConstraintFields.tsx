/*
 * Edits three conditions for booking a service: a free branch, a number of service slots, and
 * certain members. The checkboxes hold no state of their own: each tick is worked out from the
 * form value, and a change is written straight back to it. For slots and members, ticking writes a
 * starting value and unticking writes null, so an earlier number or choice is gone after
 * unticking. The members on offer come from `useMembers`, joined by those the service still names
 * but the team no longer has.
 */
import { useTranslation } from "react-i18next";
import type { Service } from "../../../../../contracts/records/Service.ts";
import { useAppStore } from "../../../../core/session/AppContext.ts";
import { Checkbox } from "../../../../design-system/choices/Checkbox.tsx";
import { useField } from "../../../../design-system/forms/useField.ts";
import { NumberField } from "../../../../design-system/numbers/NumberField.tsx";
import { CheckboxWithSubsection } from "../../../../design-system/options/CheckboxWithSubsection.tsx";
import { TagSelect } from "../../../../design-system/selects/TagSelect.tsx";
import { useMembers } from "../../../../team/records/useMembers.ts";

/** What has to be free for a service to be booked. Null stands for no such condition. */
export function BookingConstraintFields() {
  const { t } = useTranslation();
  const branch = useAppStore((state) => state.currBranch);
  const { memberOptions, optionStatus, getMemberById } = useMembers();
  // Anything but false shows as ticked, so a service without this value counts as depending on its
  // branch.
  const onBranch = useField<Service, "dependsOnBranch">("dependsOnBranch");
  // Ticking begins at 1, and `Math.max` lifts lower numbers to 1. A typed 0 would otherwise untick
  // the box, as the tick follows from the number.
  const slots = useField<Service, "dependsOnServiceSlot">("dependsOnServiceSlot");
  // The tick asks for an array and not for its length: an empty list stays ticked, so that the
  // member select remains open for a first choice.
  const members = useField<Service, "dependsOnMembers">("dependsOnMembers");
  // The state of this one field disables the controls of all three conditions.
  const { isDisabled } = onBranch;
  // As long as a deleted one is asked for, no time is free.
  const missing =
    optionStatus === "finished" ? (members.value ?? []).filter((userId) => !getMemberById(userId)) : [];
  // Listed as options so that a deleted member shows among the chosen ones and can be taken out.
  // Before the members have finished loading `missing` is empty, or everybody chosen would be
  // labelled as deleted for that time.
  const missingOptions = missing.map((value) => ({ value, label: `${t("SomeMember")} (${t("Deleted")})` }));
  return (
    <>
      <Checkbox
        description={t("DependsOnBranchDesc", {
          name: branch?.name ?? "",
          slotCount: branch?.schedulingSettings?.slots ?? 1,
        })}
        isSelected={onBranch.value !== false}
        isDisabled={isDisabled}
        onChange={onBranch.onChange}
      >
        {t("DependsOnBranch")}
      </Checkbox>
      <CheckboxWithSubsection
        description={t("DependsOnServiceSlotDesc")}
        isSelected={Boolean(slots.value)}
        isDisabled={isDisabled}
        onChange={(isTicked) => slots.onChange(isTicked ? 1 : null)}
        subsection={
          <NumberField
            fullWidth
            label={t("ServiceSlot")}
            placeholder="1"
            minValue={1}
            formatOptions={{ maximumFractionDigits: 0 }}
            value={slots.value ?? 1}
            isDisabled={isDisabled}
            onChange={(count) => slots.onChange(Math.max(1, count))}
          />
        }
      >
        {t("DependsOnServiceSlot")}
      </CheckboxWithSubsection>
      <CheckboxWithSubsection
        description={t("DependsOnMembersDesc")}
        isSelected={Array.isArray(members.value)}
        isDisabled={isDisabled}
        onChange={(isTicked) => members.onChange(isTicked ? [] : null)}
        subsection={
          <TagSelect
            fullWidth
            selectionMode="multiple"
            label={t("Members")}
            placeholder={t("SelectMembers")}
            options={[...missingOptions, ...memberOptions]}
            selectedItems={members.value ?? []}
            disabled={isDisabled}
            onChange={(chosen) => members.onChange(chosen.map(({ value }) => value))}
          />
        }
      >
        {t("DependsOnMembers")}
      </CheckboxWithSubsection>
    </>
  );
}
