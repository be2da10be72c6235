/*
 * Builds the form for changing a password: a schema checks the typed values, `save` hands them to
 * the identity provider, and a success shows a toast before the caller's `onChanged` runs. A wrong
 * current password becomes an error on its field, while other failures are thrown with a
 * translated message.
 */
import { useTranslation } from "react-i18next";
import * as z from "zod/mini";
import { changePassword } from "../../../core/identity/credentials.ts";
import { IDENTITY_ERROR, isIdentityErrorNamed } from "../../../core/identity/identityErrors.ts";
import { type RecordForm, useRecordForm } from "../../../design-system/forms/useRecordForm.ts";
import { useSavedToast } from "../../../shell/record/useSavedToast.tsx";

/**
 * The form starts from an empty record, so an untouched field is undefined and reads "Required",
 * while one that was filled and emptied again fails the length rule of `filled`.
 */
const typed = z.string({ error: "Required" });
const filled = typed.check(z.minLength(1, { error: "FieldCannotBeEmpty" }));

/** A field shows the first of its rules that fails. */
export const passwordChangeSchema = z
  .object({
    currPassword: filled,
    newPassword: typed.check(
      z.minLength(8, { error: "PasswordTooShort" }),
      z.regex(/[A-Z]/, { error: "PasswordMustContainUppercase" }),
      z.regex(/[a-z]/, { error: "PasswordMustContainLowercase" }),
      z.regex(/\d/, { error: "PasswordMustContainNumber" }),
      z.regex(/[^A-Za-z\d]/, { error: "PasswordMustContainSpecialChar" }),
    ),
    confirmNewPassword: filled,
  })
  .check(
    z.refine(({ newPassword, confirmNewPassword }) => newPassword === confirmNewPassword, {
      error: "PasswordsDoNotMatch",
      path: ["confirmNewPassword"],
    }),
  );

/**
 * Partial, because the form begins with none of the fields.
 */
export type PasswordChange = Partial<z.infer<typeof passwordChangeSchema>>;

export function usePasswordChangeForm(onChanged: () => void) {
  const { t } = useTranslation();
  const tellSaved = useSavedToast();
  const form: RecordForm<PasswordChange> = useRecordForm<PasswordChange>({
    record: {},
    schema: passwordChangeSchema,
    async save({ values: { currPassword = "", newPassword = "" } }) {
      try {
        await changePassword(currPassword, newPassword);
        // An empty record, like the one the form began with, so the passwords are not handed back
        // as saved values.
        return {};
      } catch (failure) {
        // The original failure stays attached as `cause`, since the translated message alone no
        // longer tells what went wrong.
        if (!/NotAuthorizedException|Current Password is incorrect/.test(String(failure))) {
          const isTooOften = isIdentityErrorNamed(failure, IDENTITY_ERROR.LimitExceeded);
          throw new Error(t(isTooOften ? "TooManyAttempts" : "SomethingWentWrong"), { cause: failure });
        }
        form.formMethods.setError("currPassword", { message: "IncorrectPassword" }, { shouldFocus: true });
        return undefined;
      }
    },
    onSaved() {
      tellSaved(t("Credentials"));
      onChanged();
    },
  });
  return form;
}
