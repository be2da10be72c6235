/*
 * Builds the rows of the account menu from several sources: the auth store for signing out, the
 * update and install hooks for the program itself, and the app store for dialogs. The rows keep a
 * fixed order, but the update row changes with the update state and the install row appears only
 * where there is a way to install. Logging out takes a detour through a question when work is
 * unsaved.
 */
import { useQueryClient } from "@tanstack/react-query";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useAuth, useAuthStore } from "../../../core/auth/AuthContext.ts";
import { SETTINGS } from "../../../core/configuration/settings.ts";
import { hasUnsavedWork } from "../../../core/services/unsavedWork.ts";
import { useAppContext, useAppStore } from "../../../core/session/AppContext.ts";
import { loadDialog } from "../../../design-system/overlays/loadDialog.tsx";
import { useIsOnline } from "../../errors/useIsOnline.ts";
import { useAppUpdate } from "../../updates/useAppUpdate.ts";
import { usePwaInstall } from "../../updates/usePwaInstall.ts";
import { AccountAction } from "./AccountAction.tsx";
import styles from "./account.module.css";
import { refreshPageCache } from "./refreshPageCache.ts";
import { buildSupportChatLink } from "./supportChat.ts";

/**
 * The question's code comes through a dynamic import, which keeps it out of this module's static
 * imports.
 */
const LogOutQuestion = loadDialog(async () => (await import("./LogOutQuestion.tsx")).LogOutQuestion);

export interface AccountActionsProps {
  /** Where the browser cannot ask, as on iPhones, people install the app by hand: this tells them how. */
  onInstallByHand?: () => void;
}

/** What the account menus offer on every screen. */
export function AccountActions({ onInstallByHand }: AccountActionsProps) {
  const { t } = useTranslation();
  const { business } = useAppContext();
  const { cognitoUser } = useAuth();
  const signOut = useAuthStore((state) => state.onSignOutClicked);
  const isSigningOut = useAuthStore((state) => state.isSignOutLoading);
  const setOpenedModal = useAppStore((state) => state.setOpenedModal);
  const queryClient = useQueryClient();
  // Refreshing throws away the server data and the stored files before it reloads, so it is
  // offered only while there is a connection to fetch them again.
  const isOnline = useIsOnline();
  // An available update wins over a running check: with both flags true the row says "UpdateNow"
  // and can be pressed.
  const { updateAvailable, isChecking, checkForUpdates, performUpdate } = useAppUpdate();
  const { canInstallAndroid, canInstallIOS, isInstalled, promptInstall } = usePwaInstall();
  // Set only when a press on log out finds unsaved work; otherwise that press signs out at once.
  const [isAsking, setIsAsking] = useState(false);
  // Either a press handler or a falsy value that hides the row. The browser's own prompt comes
  // first; on iOS the row needs onInstallByHand, so a menu that passes none shows no install row
  // there.
  const install = canInstallAndroid ? () => void promptInstall() : canInstallIOS && onInstallByHand;

  return (
    <div className={styles.actions}>
      <AccountAction
        label={t("LogOut")}
        iconName="logout"
        iconColor="danger"
        isDisabled={isSigningOut}
        onPress={() => (hasUnsavedWork() ? setIsAsking(true) : void signOut())}
      />
      {isAsking && <LogOutQuestion onLogOut={signOut} onClose={() => setIsAsking(false)} />}
      <AccountAction
        label={t("RefreshPageCache")}
        iconName="reload"
        isDisabled={!isOnline}
        onPress={() => void refreshPageCache(queryClient)}
      />
      {updateAvailable ? (
        <AccountAction
          label={t("UpdateNow")}
          iconName="update"
          iconColor="warning"
          labelColor="warning"
          onPress={() => void performUpdate()}
        />
      ) : (
        <AccountAction
          label={t(isChecking ? "CheckingForUpdates" : "CheckForUpdates")}
          iconName="update"
          isDisabled={isChecking}
          onPress={() => void checkForUpdates()}
        />
      )}
      <AccountAction
        label={t("GetSupport")}
        iconName="email"
        onPress={() =>
          openOutside(buildSupportChatLink({ business: business?.name, email: cognitoUser?.email }))
        }
      />
      <AccountAction
        label={t("HelpDocumentation")}
        iconName="help"
        onPress={() => openOutside(SETTINGS.helpCentre)}
      />
      <AccountAction
        label={t("LearnMore")}
        iconName="info"
        onPress={() => setOpenedModal("LEARN_MORE_MODAL", true)}
      />
      {install && !isInstalled && (
        <AccountAction label={t("InstallAsPWA")} iconName="download" onPress={install} />
      )}
    </div>
  );
}

/**
 * With these features the opened page gets no handle on this window and no referrer.
 */
const openOutside = (address: string) => window.open(address, "_blank", "noopener,noreferrer");
