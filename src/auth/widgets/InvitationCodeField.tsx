/*
 * Shows a small button first, and a text field in its place once that is pressed. The code itself
 * lives with the parent; only whether the field is open is kept here.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { IconButton } from "../../design-system/buttons/IconButton.tsx";
import { TextField } from "../../design-system/fields/TextField.tsx";

export interface InvitationCodeFieldProps {
  value: string;
  onChange: (value: string) => void;
}

/** Few people have a code, so the field waits behind a button. */
export function InvitationCodeField({ value, onChange }: InvitationCodeFieldProps) {
  const { t } = useTranslation();
  // Read on the first render only: a code that is already there opens the field at once, and
  // clearing it later does not fold the field away again.
  const [isExpanded, setExpanded] = useState(value !== "");
  if (!isExpanded) {
    return (
      <IconButton iconName="add" $size="small" onPress={() => setExpanded(true)}>
        {t("HaveInvitationCode")}
      </IconButton>
    );
  }
  return (
    <TextField
      label={t("InvitationCode")}
      placeholder={t("InvitationCodePlaceholder")}
      description={t("InvitationCodeDesc")}
      autoFocus={value === ""}
      autoComplete="off"
      value={value}
      onChange={onChange}
    />
  );
}
