/*
 * Shows the saved theme as an icon and saves the next one on each press.
 */
import { useTranslation } from "react-i18next";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { THEME_MODE } from "../../../design-system/theme/THEME_MODE.ts";
import { useThemePreference } from "../../../design-system/theme/useThemePreference.ts";

const { LIGHT, DARK, SYSTEM } = THEME_MODE;
/**
 * A closed ring: light, dark, system, then light again. Each mode needs an entry, or a press would
 * save undefined.
 */
const NEXT = { [LIGHT]: DARK, [DARK]: SYSTEM, [SYSTEM]: LIGHT };

/** Each press takes the next theme. */
export function ThemeToggleButton() {
  const { t } = useTranslation();
  const { savedTheme, onThemeUpdated } = useThemePreference();
  return (
    <IconButton
      extraTouchPadding
      iconName={savedTheme}
      aria-label={t("Appearance")}
      onPress={() => onThemeUpdated(NEXT[savedTheme])}
    />
  );
}
