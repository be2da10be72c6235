/*
 * Connects a design-system text field to one field of a form in the auth store. Value and error
 * are read from the form by the field's name, and each change goes back through onUpdated, so the
 * component keeps no text itself. A focus on the field fetches the identity client ahead of its
 * use.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { AUTH_FORM_ERROR } from "../../core/auth/forms/AUTH_FORM_ERROR.ts";
import type { StoreFormState } from "../../core/auth/forms/StoreFormState.ts";
import { runWhenIdle } from "../../core/device/runWhenIdle.ts";
import { translateFieldError } from "../../core/values/translateFieldError.ts";
import { TextField, type TextFieldProps } from "../../design-system/fields/TextField.tsx";
import { AccountExistsText } from "./AccountExistsText.tsx";

export interface AuthFieldProps<Field extends string>
  extends Pick<TextFieldProps, "autoComplete" | "autoFocus" | "inputMode" | "isDisabled" | "type"> {
  /**
   * While it is null, the field is shown empty and without an error.
   */
  form: StoreFormState | null;
  name: Field;
  onUpdated: (name: Field, value: string) => void;
  /**
   * A key of the texts, not the label itself. The error's translation gets the same key.
   */
  i18nLabel: string;
  i18nPlaceholder?: string;
  description?: ReactNode;
}

/** Whoever fills in a form will soon need it. */
const fetchIdentityClient = () =>
  runWhenIdle(() => void import("../../core/identity/identityClient.ts").catch(() => {}));

/** A text field of a form that the auth store keeps. */
export function AuthField<Field extends string>(props: AuthFieldProps<Field>) {
  // What is left in field is spread first on the text field, so the name, the value and the
  // handlers set after it take precedence.
  const { form, name, onUpdated, i18nLabel, i18nPlaceholder, ...field } = props;
  const { t } = useTranslation();
  // An existing account is the one error shown with a link to the sign-in; the others become plain
  // text.
  const error = form?.fieldErrors[name];
  return (
    <TextField
      {...field}
      onFocus={fetchIdentityClient}
      name={name}
      label={t(i18nLabel)}
      placeholder={i18nPlaceholder && t(i18nPlaceholder)}
      value={form?.fields[name] ?? ""}
      errorMessage={
        error === AUTH_FORM_ERROR.UsernameExists ? (
          <AccountExistsText />
        ) : (
          translateFieldError(i18nLabel, error)
        )
      }
      onChange={(value) => onUpdated(name, value)}
    />
  );
}
