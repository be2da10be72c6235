/*
 * Checks a form in one store change, and relies on `change` running its callback before it
 * returns.
 */
import { type ValidatorName, validateForm } from "../forms/fieldRules.ts";
import type { AuthTools } from "./AuthTools.ts";

/** Whether the form may go out. */
export function validate({ change }: AuthTools, validator: ValidatorName): boolean {
  let isValid = false;
  change(validator, (state) => {
    isValid = validateForm(state, validator);
  });
  return isValid;
}
