/*
 * Shows quick-action tiles that switch the builder to another settings panel. Pressing a tile
 * hands its panel id to the store, and nothing is kept here.
 */
import { useTranslation } from "react-i18next";
import { Card } from "../../../../../design-system/cards/Card.tsx";
import { ColumnLayout } from "../../../../../design-system/display/layouts/ColumnLayout.tsx";
import { Icon } from "../../../../../design-system/icons/Icon.tsx";
import { Stack } from "../../../../../design-system/layout/Stack.tsx";
import { Text } from "../../../../../design-system/typography/Text.tsx";
import { PANEL_ID } from "../../pageConfig.ts";
import { useMiniprogramCustomisationContext } from "../../state/MiniprogramCustomisationContext.ts";
import styles from "./HomePanel.module.css";

/**
 * A tile needs a panel id, an icon and a translation key; the id also serves as the React key, so
 * a panel can have one tile at most. `as const` keeps the icon names as literals instead of
 * widening them to `string`.
 */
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
  // The action is fetched from the store when a tile is pressed, so this component does not
  // subscribe to the store and is not drawn again when its state changes.
  const { store } = useMiniprogramCustomisationContext();
  return (
    <Stack $size="S_150">
      <Text $preset="h5" role="heading" aria-level={3}>
        {t("QuickActions")}
      </Text>
      <ColumnLayout columns={2}>
        {TILES.map(({ panelId, iconName, i18nLabel }) => (
          <div key={panelId} className={styles.tile}>
            <Card onPress={() => store.getState().onPanelIdChanged(panelId)}>
              <Icon iconName={iconName} color="brand" />
              <Text className={styles.label}>{t(i18nLabel)}</Text>
            </Card>
          </div>
        ))}
      </ColumnLayout>
    </Stack>
  );
}
