import type { FormEvent, ReactNode } from "react";
import { Stack } from "../layout/Stack.tsx";

export interface SubmitFormProps {
  onSubmit: () => void;
  children: ReactNode;
}

/** The fields of a dialog, whose Enter key does what its button does. */
export function SubmitForm({ onSubmit, children }: SubmitFormProps) {
  function submit(event: FormEvent) {
    event.preventDefault();
    // The page behind the dialog may be a form as well.
    event.stopPropagation();
    onSubmit();
  }
  return (
    <form noValidate onSubmit={submit}>
      <Stack>{children}</Stack>
      <button type="submit" hidden />
    </form>
  );
}
