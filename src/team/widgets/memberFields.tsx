// The fields of a member that the team's forms and the person's own profile have in common.

import { useTranslation } from "react-i18next";
import type { Member } from "../../../contracts/records/Member.ts";
import { useTessaroScreenBreakpoint } from "../../core/device/useTessaroScreenBreakpoint.ts";
import { FormTextField } from "../../design-system/forms/FormTextField.tsx";
import { useField } from "../../design-system/forms/useField.ts";
import { Stack } from "../../design-system/layout/Stack.tsx";
import { MemberColourSelect } from "./MemberColourSelect.tsx";

/**
 * Binds the colour select to userColor of the surrounding form. The stored value is the colour
 * string from the palette, and a member without one passes null, so that nothing is selected.
 */
export function MemberColourField({ description }: { description?: string | undefined }) {
  const { t } = useTranslation();
  // The disabled state comes from the form as well, so a locked form locks the select without a
  // prop for it.
  const { value, onChange, isDisabled } = useField<Member, "userColor">("userColor");
  return (
    <MemberColourSelect
      fullWidth
      label={t("Color")}
      description={description}
      placeholder={t("SelectOne")}
      selectedKey={value ?? null}
      onSelectionChange={onChange}
      isDisabled={isDisabled}
    />
  );
}

/**
 * Both inputs find their values in the surrounding form by name, so the names must stay those of
 * the Member fields.
 */
export function MemberNameFields() {
  const { t } = useTranslation();
  // Stacks the two names on a small screen, where side by side they would be cramped.
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  return (
    <Stack $direction={isSmallScreen ? "vertical" : "horizontal"}>
      <FormTextField name="userFirstName" i18nName="FirstName" label={t("FirstName")} />
      <FormTextField name="userLastName" i18nName="LastName" label={t("LastName")} />
    </Stack>
  );
}
