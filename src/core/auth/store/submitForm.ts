import { logger } from "../../logging/logger.ts";
import { AUTH_FORM_ERROR, type AuthErrorKey } from "../forms/AUTH_FORM_ERROR.ts";
import { type AuthForm, type AuthFormName, openForm } from "../forms/authForms.ts";
import { type ValidatorName, validateForm } from "../forms/fieldRules.ts";
import type { StoreFormState } from "../forms/StoreFormState.ts";
import type { AuthTools } from "./AuthTools.ts";
import { dropOutcomes } from "./showToast.ts";

/** A sound form is busy until the work with its fields is done; one with errors only shows them. */
export async function submitForm<Name extends AuthFormName>(
  { change }: AuthTools,
  label: string,
  name: Name,
  validator: ValidatorName,
  work: (fields: AuthForm<Name>["fields"]) => Promise<void>,
): Promise<void> {
  let fields: AuthForm<Name>["fields"] | undefined;
  change(label, (state) => {
    dropOutcomes(state);
    const form = openForm(state, name);
    form.submittedOnce = true;
    form.formError = null;
    form.loading = validateForm(state, validator);
    if (form.loading) fields = { ...form.fields };
  });
  if (fields === undefined) return;
  try {
    await work(fields);
  } catch (failure) {
    // The flows explain their own failures. What is left is code that did not arrive.
    logger.error("A form of the signed-out pages could not be sent", failure);
    showFormError({ change }, label, name, AUTH_FORM_ERROR.NotReached);
  } finally {
    change(label.replace(/[^/]*$/, "loading"), (state) => {
      const form: StoreFormState | null = state[name];
      // A completed sign-in has put the forms away.
      if (form !== null) form.loading = false;
    });
  }
}

export function showFormError(
  { change }: Pick<AuthTools, "change">,
  label: string,
  name: AuthFormName,
  error: AuthErrorKey,
): void {
  change(label, (state) => {
    openForm(state, name).formError = error;
  });
}

export function showFieldError<Name extends AuthFormName>(
  { change }: AuthTools,
  label: string,
  name: Name,
  field: keyof AuthForm<Name>["fields"] & string,
  error: AuthErrorKey,
): void {
  change(label, (state) => {
    const form: StoreFormState = openForm(state, name);
    form.fieldErrors[field] = error;
  });
}
