/*
 * Lets a person choose between the light, the dark and the system's theme. The saved choice comes
 * from the theme preference hook and a new one goes straight back to it, so the page has no form,
 * no draft and no save button. The options are kept as plain data with text keys, and are
 * translated and drawn while rendering.
 */
import { useTranslation } from "react-i18next";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { Card } from "../../../design-system/cards/Card.tsx";
import { RadioGroup } from "../../../design-system/choices/RadioGroup.tsx";
import { Icon } from "../../../design-system/icons/Icon.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { THEME_MODE } from "../../../design-system/theme/THEME_MODE.ts";
import { useThemePreference } from "../../../design-system/theme/useThemePreference.ts";
import { Text } from "../../../design-system/typography/Text.tsx";
import { SettingsPageLayout } from "../../widgets/SettingsPageLayout.tsx";

/**
 * The order here is the order on the screen. The texts are keys, since no translation function
 * exists yet when the module loads.
 */
const APPEARANCE_OPTIONS = [
  { value: THEME_MODE.LIGHT, iconName: "light", i18nLabel: "Light", i18nDescription: "AppearanceLightDesc" },
  { value: THEME_MODE.DARK, iconName: "dark", i18nLabel: "Dark", i18nDescription: "AppearanceDarkDesc" },
  {
    value: THEME_MODE.SYSTEM,
    iconName: "system",
    i18nLabel: "System",
    i18nDescription: "AppearanceSystemDesc",
  },
] as const;

/** The theme of this device, which changes at once. */
export function AppearancePage() {
  const { t } = useTranslation();
  // Three cards side by side need width, so a small screen stacks them.
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { savedTheme, onThemeUpdated } = useThemePreference();
  // Built on each render, so a change of language shows at once. Only the dark option has a solid
  // icon. The value is kept beside the drawing, because the change handler searches this list.
  const items = APPEARANCE_OPTIONS.map(({ value, iconName, i18nLabel, i18nDescription }) => ({
    value,
    i18nLabel,
    render: (
      <Stack $size="S_50">
        <Icon iconName={iconName} variant={value === THEME_MODE.DARK ? "solid" : "outline"} />
        <Text $preset="h5">{t(i18nLabel)}</Text>
        <Text $colorTheme="subtle">{t(i18nDescription)}</Text>
      </Stack>
    ),
  }));
  // The chosen value is looked up among the items, which gives back one of the known theme modes
  // instead of whatever the radio group reports. If nothing matches, the saved theme is set again
  // and the choice stays as it was.
  return (
    <SettingsPageLayout href={ROUTES.SETTINGS_ACCOUNT_APPEARANCE} title={t("Appearance")}>
      <Card>
        <Stack>
          <Text>{t("AppearanceDesc")}</Text>
          <RadioGroup
            isRequired
            variant="card"
            orientation={isSmallScreen ? "vertical" : "horizontal"}
            aria-label={t("Appearance")}
            items={items}
            value={savedTheme}
            onChange={(chosen) =>
              onThemeUpdated(items.find(({ value }) => value === chosen)?.value ?? savedTheme)
            }
          />
        </Stack>
      </Card>
    </SettingsPageLayout>
  );
}
