/*
 * Offers the background colour, the text colour and the font size of the main buttons. The two
 * lists name the tokens of the hover, active and disabled states; they are passed as followers, so
 * `ThemeColorField` writes a chosen default colour to them too.
 */
import type { WebsiteToken } from "../../../../contracts/records/WebsiteTheme.ts";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { ThemeColorField } from "./ThemeColorField.tsx";
import { ThemeSizeField } from "./ThemeSizeField.tsx";

const BACKGROUNDS: WebsiteToken[] = [
  "colorBackgroundButtonPrimaryHover",
  "colorBackgroundButtonPrimaryActive",
  "colorBackgroundButtonPrimaryDisabled",
];
const TEXTS: WebsiteToken[] = [
  "colorTextButtonPrimaryActive",
  "colorTextButtonPrimaryHover",
  "colorTextButtonPrimaryDisabled",
];

/** The looks of the website's main buttons, the same in all their states. */
export function ThemeButtonFields() {
  // The size below is `fontSizeBodyM`, the same token that `ThemeTextFields` edits as the body
  // size.
  return (
    <Stack>
      <ThemeColorField
        token="colorBackgroundButtonPrimaryDefault"
        i18nLabel="ButtonBackgroundColor"
        followers={BACKGROUNDS}
      />
      <ThemeColorField token="colorTextButtonPrimaryDefault" i18nLabel="ButtonTextColor" followers={TEXTS} />
      <ThemeSizeField token="fontSizeBodyM" i18nLabel="ButtonFontSize" />
    </Stack>
  );
}
