import { useTranslation } from "react-i18next";
import { TileButton } from "../../../../../design-system/buttons/TileButton.tsx";
import { ColumnLayout } from "../../../../../design-system/display/layouts/ColumnLayout.tsx";
import { Stack } from "../../../../../design-system/layout/Stack.tsx";
import { Text } from "../../../../../design-system/typography/Text.tsx";
import { PANEL_ID } from "../../pageConfig.ts";
import { useMiniprogramCustomisationContext } from "../../state/MiniprogramCustomisationContext.ts";

const TILES = [
  {
    panelId: PANEL_ID.BOOKING_SETTINGS,
    iconName: "appointment",
    i18nLabel: "MiniprogramBookingSettings",
  },
  { panelId: PANEL_ID.THEME_SETTINGS, iconName: "customisation", i18nLabel: "MiniprogramCustomisation" },
] as const;

/** Leads to the settings that belong to no section of the page. */
export function HomePanel() {
  const { t } = useTranslation();
  const { store } = useMiniprogramCustomisationContext();
  return (
    <Stack $size="S_150">
      <Text $preset="h5" role="heading" aria-level={4}>
        {t("QuickActions")}
      </Text>
      <ColumnLayout columns={2}>
        {TILES.map(({ panelId, iconName, i18nLabel }) => (
          <TileButton
            key={panelId}
            $expand
            $color="brand"
            iconName={iconName}
            onPress={() => store.getState().onPanelIdChanged(panelId)}
          >
            {t(i18nLabel)}
          </TileButton>
        ))}
      </ColumnLayout>
    </Stack>
  );
}
