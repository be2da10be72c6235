import type { AuthErrorKey } from "./AUTH_FORM_ERROR.ts";

/** A form that the auth store keeps, so that it outlives the page that draws it. */
export interface StoreFormState<Field extends string = string> {
  fields: Record<Field, string>;
  /** Text keys; a field without an error has no entry. */
  fieldErrors: Partial<Record<Field, AuthErrorKey>>;
  formError: AuthErrorKey | null;
  invalid: boolean;
  /** Until the first attempt to send it a form shows no errors. */
  submittedOnce: boolean;
  loading: boolean;
}

export function createForm<Field extends string>(...names: Field[]): StoreFormState<Field> {
  return {
    fields: Object.fromEntries(names.map((name) => [name, ""])) as Record<Field, string>,
    fieldErrors: {},
    formError: null,
    invalid: false,
    submittedOnce: false,
    loading: false,
  };
}
