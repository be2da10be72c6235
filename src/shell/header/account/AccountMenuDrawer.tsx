/*
 * Draws the account menu: the profile, the branch part for a business, the account actions and the
 * build note. The caller owns whether the menu is open, while the component keeps a second flag
 * for the installation steps. AccountActions raises that flag through onInstallByHand, and the
 * steps then open in a drawer that stands beside the menu in the tree, not inside it.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useAppContext, useAppStore } from "../../../core/session/AppContext.ts";
import { ProfileRow } from "../../../design-system/avatars/ProfileRow.tsx";
import { HorizontalDivider } from "../../../design-system/layout/HorizontalDivider.tsx";
import { DrawerMobileContent } from "../../../design-system/overlays/DrawerMobileContent.tsx";
import { Overlay } from "../../../design-system/overlays/Overlay.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { AccountActions } from "../../navigation/account/AccountActions.tsx";
import { BuildNote } from "../../navigation/account/BuildNote.tsx";
import { BranchSwitcherButton } from "./BranchSwitcherButton.tsx";
import { InstallInstructions } from "./InstallInstructions.tsx";

export interface AccountMenuDrawerProps {
  isOpen: boolean;
  setOpen: (isOpen: boolean) => void;
}

export function AccountMenuDrawer({ isOpen, setOpen }: AccountMenuDrawerProps) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { currUser, cognitoUser } = useAppContext();
  // Until the business state is evaluated this counts as true, so the heading shows.
  // BranchSwitcherButton reads the same field without a default and waits until it is true.
  const hasBusiness = useAppStore((state) => state.evaluatedBusinessState?.withMerchant ?? true);
  // Separate from isOpen, so closing the menu does not by itself lower this flag.
  const [isInstalling, setInstalling] = useState(false);
  return (
    <>
      <Overlay isOpen={isOpen} setOpen={setOpen} header={t("Account")} drawerHeight={0.9}>
        <DrawerMobileContent>
          <ProfileRow
            user={currUser}
            cognitoUser={cognitoUser}
            $colorTheme="subtle"
            onPress={() => {
              // The navigation is not awaited. Without the call after it, nothing here would close
              // the menu once the person has moved on.
              void navigate(ROUTES.SETTINGS_ACCOUNT_GENERAL);
              setOpen(false);
            }}
          />
          {hasBusiness && (
            <>
              <Text $preset="h5">{t("Branch")}</Text>
              <BranchSwitcherButton />
            </>
          )}
          <HorizontalDivider />
          <AccountActions onInstallByHand={() => setInstalling(true)} />
          <HorizontalDivider />
          <BuildNote />
        </DrawerMobileContent>
      </Overlay>
      <InstallInstructions isOpen={isInstalling} setOpen={setInstalling} />
    </>
  );
}
