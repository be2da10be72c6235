/*
 * Edits a theme size as a number, while the form stores it as text with its unit.
 */
import { useTranslation } from "react-i18next";
import type { WebsiteToken } from "../../../../contracts/records/WebsiteTheme.ts";
import { useField } from "../../../design-system/forms/useField.ts";
import { NumberField } from "../../../design-system/numbers/NumberField.tsx";

export interface ThemeSizeFieldProps {
  token: WebsiteToken;
  i18nLabel?: string;
  showsUnit?: boolean;
}

/** One type size of the website's theme, in rem. Without a number the theme has no such size. */
export function ThemeSizeField({ token, i18nLabel = "FontSize", showsUnit }: ThemeSizeFieldProps) {
  const { t } = useTranslation();
  const { value, onChange, ...field } = useField<Record<string, string | undefined>>(
    `theme.${token}`,
    i18nLabel,
  );
  // A stored "1.25rem" is parsed to 1.25, and a new 1.3 is written as "1.3rem". A missing value
  // parses to `NaN`. As 0 is falsy, it is stored as `undefined`, just like an emptied field.
  return (
    <NumberField
      {...field}
      fullWidth
      label={t(i18nLabel)}
      placeholder="0"
      step={0.05}
      minValue={0}
      shadowTextBack={showsUnit ? "rem" : undefined}
      value={Number.parseFloat(value ?? "")}
      onChange={(size) => onChange(size ? `${size}rem` : undefined)}
      onEmptied={() => onChange(undefined)}
    />
  );
}
