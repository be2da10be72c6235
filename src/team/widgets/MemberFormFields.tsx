/*
 * Lays out the personal fields of a member inside a react-hook-form form: account access, names,
 * e-mail, phone number and colour. The fields share state through the form and not through props.
 * The access choice, for instance, writes accAccess, and the e-mail field watches it to decide
 * whether it is required or locked.
 */
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { Member } from "../../../contracts/records/Member.ts";
import { useTessaroScreenBreakpoint } from "../../core/device/useTessaroScreenBreakpoint.ts";
import { RadioGroup } from "../../design-system/choices/RadioGroup.tsx";
import { TextField } from "../../design-system/fields/TextField.tsx";
import { useField } from "../../design-system/forms/useField.ts";
import { Stack } from "../../design-system/layout/Stack.tsx";
import { FormPhoneNumberField } from "../../design-system/phone/FormPhoneNumberField.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import { MemberColourField, MemberNameFields } from "./memberFields.tsx";

export interface MemberFormFieldsProps {
  hideAccAccess?: boolean;
  /**
   * Locks the e-mail, provided that the member has an account.
   */
  isEditing?: boolean;
  showUserColor?: boolean;
  /**
   * Only adds the warning below the colour field. The e-mail field goes by the form's own
   * accAccess instead.
   */
  hasAccAccess?: boolean;
}

/** Who a member is, within a form whose values are one. */
export function MemberFormFields({
  hideAccAccess,
  isEditing,
  showUserColor,
  hasAccAccess,
}: MemberFormFieldsProps) {
  const { t } = useTranslation();
  return (
    <Stack>
      {!hideAccAccess && <AccountAccessField />}
      <MemberNameFields />
      <EmailField isEditing={isEditing} />
      <FormPhoneNumberField name="userPhoneNo" i18nName="PhoneNo" optional />
      {showUserColor && (
        <MemberColourField description={hasAccAccess ? t("UserColorAccAccessWarning") : undefined} />
      )}
    </Stack>
  );
}

const ACCOUNT_ACCESS_OPTIONS = [
  { value: "accAccess", i18nLabel: "AccAccess", i18nTitle: "WithAccAccess", i18nText: "WithAccAccessDesc" },
  {
    value: "noAccAccess",
    i18nLabel: "NoAccAccess",
    i18nTitle: "WithoutAccAccess",
    i18nText: "WithoutAccAccessDesc",
  },
] as const;

function AccountAccessField() {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { value, onChange } = useField<Member, "accAccess">("accAccess");
  // Takes the title and text keys out and turns them into the drawn card; value and i18nLabel go
  // on to the radio group unchanged.
  const items = ACCOUNT_ACCESS_OPTIONS.map(({ i18nTitle, i18nText, ...option }) => ({
    ...option,
    render: (
      <Stack $size="S_50">
        <Text $preset="h5">{t(i18nTitle)}</Text>
        <Text $colorTheme="subtle">{t(i18nText)}</Text>
      </Stack>
    ),
  }));
  // The form holds a boolean and the radio group strings, so the value is translated both ways. A
  // missing accAccess shows as "noAccAccess".
  return (
    <RadioGroup
      variant="card"
      orientation={isSmallScreen ? "vertical" : "horizontal"}
      aria-label={t("AccAccess")}
      items={items}
      value={value ? "accAccess" : "noAccAccess"}
      onChange={(choice) => onChange(choice === "accAccess")}
    />
  );
}

/** An account signs in with its e-mail, so only its owner changes that. */
function EmailField({ isEditing }: Pick<MemberFormFieldsProps, "isEditing">) {
  const { t } = useTranslation();
  const field = useField<Member, "userEmail">("userEmail", "Email");
  // Follows the form's current value, so a switch of the access choice shows here at once. An
  // undefined accAccess counts as no account.
  const hasAccount = useWatch<Member, "accAccess">({ name: "accAccess" }) === true;
  // With an account, an existing member's e-mail is locked, and a new member's is open and
  // required. Without one it is open and optional in both cases.
  const isLocked = hasAccount && isEditing === true;
  return (
    <TextField
      {...field}
      fullWidth
      type="email"
      isRequired={hasAccount && !isLocked}
      autoComplete="off"
      label={t("Email")}
      value={field.value ?? ""}
      isDisabled={isLocked || field.isDisabled}
      description={isLocked ? t("ToEditEmailWithAccAccessRevokeOrUserEdit") : undefined}
    />
  );
}
