import { useState } from "react";
import type { FieldValues, UseFormReturn } from "react-hook-form";
import { useFormExtended } from "../../../design-system/forms/useFormExtended.ts";

/** Saves a form, once at a time, and keeps the reason of a refusal until the next try. What was typed stays. */
export function useFormSave<Values extends FieldValues>(
  formMethods: UseFormReturn<Values>,
  save: (values: Values) => Promise<void>,
) {
  const [isSaving, setSaving] = useState(false);
  const [failure, setFailure] = useState<unknown>();

  /** Leads to the first field that is wrong, if there is one. */
  const submit = formMethods.handleSubmit(async (values) => {
    if (isSaving) return;
    setSaving(true);
    setFailure(undefined);
    try {
      await save(values);
    } catch (reason) {
      setFailure(reason);
    } finally {
      setSaving(false);
    }
  });
  return { ...useFormExtended(formMethods), isSaving, failure, onSubmit: () => void submit() };
}
