/*
 * Pairs the inputs for first and last name over one form: both get the same `form` and
 * `onUpdated`, and the fixed `name` decides which value each of them edits.
 */
import { AuthField, type AuthFieldProps } from "./AuthField.tsx";
import styles from "./NameFields.module.css";

export type NameFieldsProps = Pick<AuthFieldProps<"firstName" | "lastName">, "form" | "onUpdated">;

/** Side by side where there is room. */
export const NameFields = (props: NameFieldsProps) => (
  <div className={styles.names}>
    <AuthField
      {...props}
      name="firstName"
      i18nLabel="FirstName"
      i18nPlaceholder="FirstNamePlaceholder"
      autoComplete="given-name"
    />
    <AuthField
      {...props}
      name="lastName"
      i18nLabel="LastName"
      i18nPlaceholder="LastNamePlaceholder"
      autoComplete="family-name"
    />
  </div>
);
