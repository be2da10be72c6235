import type { FormEvent, ReactNode } from "react";
import styles from "./AuthForm.module.css";

export interface AuthFormProps {
  isLoading: boolean | undefined;
  onSubmit: () => Promise<void>;
  children: ReactNode;
}

/** Enter in any field does what its submit button does, one at a time. What was refused gets the focus. */
export function AuthForm({ isLoading, onSubmit, children }: AuthFormProps) {
  async function submit(event: FormEvent<HTMLFormElement>) {
    event.preventDefault();
    const form = event.currentTarget;
    if (isLoading) return;
    await onSubmit();
    requestAnimationFrame(() => form.querySelector<HTMLElement>('[aria-invalid="true"]')?.focus());
  }
  // Its own rules speak, not the browser's.
  return (
    <form noValidate className={styles.form} onSubmit={(event) => void submit(event)}>
      {children}
    </form>
  );
}
