/*
 * Shows the list of branches in an overlay that the shell opens and closes through `props`.
 */
import { useTranslation } from "react-i18next";
import { DrawerMobileContent } from "../../design-system/overlays/DrawerMobileContent.tsx";
import { Overlay } from "../../design-system/overlays/Overlay.tsx";
import type { ShellOverlayProps } from "../frame/overlays/ShellOverlays.ts";
import { BranchSelectList } from "../header/controls/BranchSelectList.tsx";

export function BranchSelectDrawer(props: ShellOverlayProps) {
  const { t } = useTranslation();
  // The props are spread first, so the header and the height given here win over the same names in
  // them.
  return (
    <Overlay {...props} header={t("SelectBranch")} drawerHeight={0.7}>
      <DrawerMobileContent>
        <BranchSelectList />
      </DrawerMobileContent>
    </Overlay>
  );
}
