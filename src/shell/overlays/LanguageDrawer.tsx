/*
 * Shows the choice of language as cards in a drawer. A choice does not close it, so another
 * language can be tried right away; closing is left to the drawer and its `props`.
 */
import { useTranslation } from "react-i18next";
import { Drawer } from "../../design-system/overlays/Drawer.tsx";
import { DrawerMobileContent } from "../../design-system/overlays/DrawerMobileContent.tsx";
import type { ShellOverlayProps } from "../frame/overlays/ShellOverlays.ts";
import { LanguageChoice } from "./LanguageChoice.tsx";

export function LanguageDrawer(props: ShellOverlayProps) {
  const { t } = useTranslation();
  return (
    <Drawer {...props} header={t("Language")} drawerHeight={0.7}>
      <DrawerMobileContent>
        <LanguageChoice variant="card" />
      </DrawerMobileContent>
    </Drawer>
  );
}
