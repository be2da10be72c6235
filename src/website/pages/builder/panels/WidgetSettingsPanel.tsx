/*
 * Puts the heading and content of a settings panel into a labelled section. The panel id picks an
 * entry of the registry, and that entry supplies the translation keys, the links and the component
 * to show.
 */
import { useTranslation } from "react-i18next";
import { Stack } from "../../../../design-system/layout/Stack.tsx";
import { SectionHeader } from "../../../../design-system/typography/SectionHeader.tsx";
import { LinkedCardHeader } from "../../../../settings/widgets/LinkedCardHeader.tsx";
import type { PANEL_ID } from "../pageConfig.ts";
import { MINIPROGRAM_PANEL_REGISTRY } from "./MINIPROGRAM_PANEL_REGISTRY.tsx";
import styles from "./WidgetSettingsPanel.module.css";

export interface WidgetSettingsPanelProps {
  panelId: PANEL_ID;
}

/** The frame of every settings panel. It is empty for an id without a panel. */
export function WidgetSettingsPanel({ panelId }: WidgetSettingsPanelProps) {
  const { t } = useTranslation();
  // An id may have no entry, so this is checked before the entry is taken apart.
  const panel = MINIPROGRAM_PANEL_REGISTRY[panelId];
  if (!panel) return null;
  // `links` falls back to an empty object for the header with a description. Without a
  // `panelDescKey` the plain header is used and the links are not shown.
  const { panelTitleKey, panelDescKey, links = {}, Content } = panel;
  return (
    <section className={styles.panel} aria-label={t(panelTitleKey)}>
      <Stack>
        {panelDescKey ? (
          <LinkedCardHeader title={t(panelTitleKey)} i18nDescription={panelDescKey} links={links} />
        ) : (
          <SectionHeader>{t(panelTitleKey)}</SectionHeader>
        )}
        <Content key={panelId} />
      </Stack>
    </section>
  );
}
