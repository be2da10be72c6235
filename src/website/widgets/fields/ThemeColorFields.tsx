/*
 * Places the fields for the primary and the secondary colour in one stack; `ThemeColorField` binds
 * them to the form.
 */
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { ThemeColorField } from "./ThemeColorField.tsx";

/** The two main colours of the website. */
export function ThemeColorFields() {
  return (
    <Stack>
      <ThemeColorField token="colorPrimary" i18nLabel="PrimaryColor" />
      <ThemeColorField token="colorSecondary" i18nLabel="SecondaryColor" />
    </Stack>
  );
}
