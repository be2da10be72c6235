import { useFormContext } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { WebsiteToken } from "../../../../contracts/records/WebsiteTheme.ts";
import { ColorInput } from "../../../design-system/colors/ColorInput.tsx";
import { useField } from "../../../design-system/forms/useField.ts";
import { HelpHotspot } from "../../../help/widgets/HelpHotspot.tsx";

export interface ThemeColorFieldProps {
  token: WebsiteToken;
  i18nLabel: string;
  /** Tokens that always have the same colour, such as that of the pressed button. */
  followers?: readonly WebsiteToken[];
}

/** One colour of the website's theme in the form around it. */
export function ThemeColorField({ token, i18nLabel, followers = [] }: ThemeColorFieldProps) {
  const { t } = useTranslation();
  const { setValue } = useFormContext();
  const { value, onChange, ref, errorMessage } = useField<Record<string, string | undefined>>(
    `theme.${token}`,
    i18nLabel,
  );

  function choose(color: string) {
    onChange(color);
    for (const follower of followers) setValue(`theme.${follower}`, color);
  }

  return (
    <ColorInput
      fullWidth
      label={t(i18nLabel)}
      hotspot={<HelpHotspot infoId="color-input-format" placement="bottom start" />}
      inputRef={ref}
      value={value}
      onChange={choose}
      errorMessage={errorMessage}
    />
  );
}
