/*
 * Stands in for the page when the session could not be loaded, and offers to sign out or to fetch
 * it again. PageArea draws it while the app context reports an error, so a retry that succeeds
 * removes it from outside; nothing here closes it.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useAuthStore } from "../../core/auth/AuthContext.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import { Button } from "../../design-system/buttons/Button.tsx";
import { SolidButton } from "../../design-system/buttons/SolidButton.tsx";
import { EmptyState } from "../../design-system/display/EmptyState.tsx";

/** In place of every page while nobody knows what the person may see. It goes as soon as the session is there. */
export function SessionFailure() {
  const { t } = useTranslation();
  const { refreshInitial } = useAppContext();
  const signOut = useAuthStore((state) => state.onSignOutClicked);
  // Signing out has its busy flag in the auth store, whereas the retry keeps its own in this
  // component.
  const isSigningOut = useAuthStore((state) => state.isSignOutLoading);
  const [isBusy, setBusy] = useState(false);
  return (
    <EmptyState
      variant="full-page"
      title={t("SomethingWentWrong")}
      actions={
        <>
          <Button $isLoading={isSigningOut} onPress={() => void signOut()}>
            {t("LogOut")}
          </Button>
          <SolidButton
            $color="brand"
            $isLoading={isBusy}
            onPress={() => {
              setBusy(true);
              // Clears the busy state after a failure as well, so that another try is possible.
              void refreshInitial().finally(() => setBusy(false));
            }}
          >
            {t("TryAgain")}
          </SolidButton>
        </>
      }
    >
      {t("ServicesNotReached")}
    </EmptyState>
  );
}
