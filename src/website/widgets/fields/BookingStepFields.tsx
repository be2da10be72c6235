/*
 * Shows checkboxes for the choices of branch, service and member, bound by name to the form around
 * them. `fieldAt` puts an optional `path` before the names, so the same fields serve settings at a
 * form's root or inside it. With `hasAnyMember` the member checkbox is replaced by one with a
 * subsection, and both variants write to `bs_member`.
 */
import { useTranslation } from "react-i18next";
import { FormCheckbox } from "../../../design-system/forms/FormCheckbox.tsx";
import { useField } from "../../../design-system/forms/useField.ts";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { CheckboxWithSubsection } from "../../../design-system/options/CheckboxWithSubsection.tsx";
import { fieldAt, type SettingsPathProps } from "./fieldPath.ts";

export interface BookingStepFieldsProps extends SettingsPathProps {
  /** Also asks whether customers may leave the choice of the member to the business. */
  hasAnyMember?: boolean;
}

/** What customers choose on their way to a booking. */
export function BookingStepFields({ path, hasAnyMember }: BookingStepFieldsProps) {
  const { t } = useTranslation();
  return (
    <Stack>
      <FormCheckbox name={fieldAt(path, "bs_branch")}>{t("SelectBranch")}</FormCheckbox>
      <FormCheckbox name={fieldAt(path, "bs_service")}>{t("SelectService")}</FormCheckbox>
      {hasAnyMember ? (
        <MemberStep path={path} />
      ) : (
        <FormCheckbox name={fieldAt(path, "bs_member")}>{t("SelectMember")}</FormCheckbox>
      )}
    </Stack>
  );
}

function MemberStep({ path }: SettingsPathProps) {
  const { t } = useTranslation();
  // Bound by hand, because the checkbox with a subsection takes a value and a handler where
  // `FormCheckbox` takes a name. An unset value shows as not selected.
  const { value, onChange, isDisabled } = useField<Record<string, boolean | undefined>>(
    fieldAt(path, "bs_member"),
  );
  return (
    <CheckboxWithSubsection
      isSelected={value ?? false}
      onChange={onChange}
      isDisabled={isDisabled}
      subsection={
        <FormCheckbox name={fieldAt(path, "bs_hideAnyMember")} description={t("HideAnyMemberDesc")}>
          {t("HideAnyMember")}
        </FormCheckbox>
      }
    >
      {t("SelectMember")}
    </CheckboxWithSubsection>
  );
}
