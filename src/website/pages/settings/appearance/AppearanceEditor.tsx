/*
 * Lays out the appearance settings as tabs of fields next to a preview of the site. The chosen tab
 * picks one ready-made element from a table, and that editor alone is mounted. On a small screen
 * the preview gives way to a button that opens it in a drawer. The tab and the drawer are the
 * state kept here, while the edited values belong to the form around.
 */
import { type ReactNode, useState } from "react";
import { useTranslation } from "react-i18next";
import { useTessaroScreenBreakpoint } from "../../../../core/device/useTessaroScreenBreakpoint.ts";
import { Button } from "../../../../design-system/buttons/Button.tsx";
import { EmptyState } from "../../../../design-system/display/EmptyState.tsx";
import { Stack } from "../../../../design-system/layout/Stack.tsx";
import { Drawer } from "../../../../design-system/overlays/Drawer.tsx";
import { ButtonTabs } from "../../../../design-system/tabs/ButtonTabs.tsx";
import { Text } from "../../../../design-system/typography/Text.tsx";
import { ServiceTabsField } from "../../../widgets/fields/ServiceTabsField.tsx";
import { ThemeButtonFields } from "../../../widgets/fields/ThemeButtonFields.tsx";
import { ThemeColorFields } from "../../../widgets/fields/ThemeColorFields.tsx";
import { ThemeTextFields } from "../../../widgets/fields/ThemeTextFields.tsx";
import styles from "./appearance.module.css";
import { WebsiteAppearancePreview } from "./WebsiteAppearancePreview.tsx";

/**
 * `as const` keeps the ids as literal types, from which TabId is derived.
 */
const TABS = [
  { id: "theme", i18nLabel: "Theme", iconKey: "customisation" },
  { id: "text", i18nLabel: "Text", iconKey: "text" },
  { id: "buttons", i18nLabel: "Buttons", iconKey: "button" },
  { id: "service", i18nLabel: "Service", iconKey: "carts" },
  { id: "highlights", i18nLabel: "Highlights", iconKey: "star" },
  { id: "branch-info", i18nLabel: "BranchInfo", iconKey: "branch" },
] as const;

type TabId = (typeof TABS)[number]["id"];

/**
 * A tab added above without an entry here fails the type check. The elements are created once when
 * the module loads, but a component runs only when its tab is shown. Leaving a tab unmounts its
 * editor, so whatever must outlast the switch has to live in the form.
 */
const EDITORS: Record<TabId, ReactNode> = {
  theme: <ThemeColorFields />,
  text: <ThemeTextFields />,
  buttons: <ThemeButtonFields />,
  service: <ServiceEditor />,
  highlights: <NoSettings />,
  "branch-info": <NoSettings />,
};

/** The looks of the website beside a preview that follows every change. */
export function AppearanceEditor() {
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  // Starts at the theme on each visit, since the choice is not stored.
  const [tab, setTab] = useState<TabId>("theme");
  return (
    <div className={styles.columns}>
      {isSmallScreen ? <PreviewDrawer /> : <WebsiteAppearancePreview />}
      <Stack>
        <ButtonTabs items={TABS} selectedItem={tab} onItemSelected={setTab} />
        {EDITORS[tab]}
      </Stack>
    </div>
  );
}

/**
 * The frame is shown without its card and zoom buttons here, as the drawer brings its own
 * "Preview" header.
 */
function PreviewDrawer() {
  const { t } = useTranslation();
  const [isOpen, setOpen] = useState(false);
  return (
    <>
      <Button iconName="eye" style={{ width: "100%" }} onPress={() => setOpen(true)}>
        {t("PreviewBookingWebsite")}
      </Button>
      <Drawer isOpen={isOpen} setOpen={setOpen} header={t("Preview")}>
        <WebsiteAppearancePreview hideHeader />
      </Drawer>
    </>
  );
}

function ServiceEditor() {
  const { t } = useTranslation();
  return (
    <Stack>
      <Text>{t("ServicesPanelDesc")}</Text>
      <ServiceTabsField />
    </Stack>
  );
}

/**
 * Stands in for the fields on the highlights and branch tabs, so that choosing them does not leave
 * a blank space.
 */
function NoSettings() {
  const { t } = useTranslation();
  return <EmptyState>{t("NoSettingsRequired")}</EmptyState>;
}
