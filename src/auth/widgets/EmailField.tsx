/*
 * Presets the shared auth field for an e-mail address; the fixed attributes follow the spread
 * props, so a caller cannot override them.
 */
import { AuthField, type AuthFieldProps } from "./AuthField.tsx";

export type EmailFieldProps = Pick<AuthFieldProps<"email">, "form" | "onUpdated" | "isDisabled">;

export const EmailField = (props: EmailFieldProps) => (
  <AuthField
    {...props}
    name="email"
    i18nLabel="Email"
    i18nPlaceholder="EmailPlaceholder"
    type="email"
    inputMode="email"
    autoComplete="email"
  />
);
