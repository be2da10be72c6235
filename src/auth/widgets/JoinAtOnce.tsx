/*
 * Accepts the invitation in the `data` query parameter for whoever is signed in, without a form to
 * fill in. Where the invited address matches, an effect starts the join by itself. Its outcome is
 * kept in `failure`, from which the page derives what to show: a loading button, an error with
 * another try, or the question about what would be lost. Where the addresses differ, no join is
 * sent and the page offers to sign out.
 */
import { useCallback, useEffect, useMemo, useState } from "react";
import { useTranslation } from "react-i18next";
import { Navigate, useNavigate, useSearchParams } from "react-router";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { useAuth, useAuthStore } from "../../core/auth/AuthContext.ts";
import { nameJoinFailure, readLosses } from "../../core/auth/calls/joinBusiness.ts";
import { dropWaitingStep } from "../../core/auth/forms/waitingStep.ts";
import { logger } from "../../core/logging/logger.ts";
import { normalizeEmail } from "../../core/values/normalizeEmail.ts";
import { SolidButton } from "../../design-system/buttons/SolidButton.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import { readInvitation } from "../records/readInvitation.ts";
import { AuthFormErrorBanner } from "./AuthFormErrorBanner.tsx";
import { AuthPageFrame } from "./AuthPageFrame.tsx";

/**
 * The link of an invitation, opened where somebody is signed in. If that is a colleague, the page says so. Whoever would
 * lose what she has set up in a business of her own is asked first.
 */
export function JoinAtOnce() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { authStore, cognitoUser } = useAuth();
  const data = useSearchParams()[0].get("data") ?? "";
  const invitation = useMemo(() => readInvitation(data), [data]);
  // Both addresses pass through the same normalization, so spellings that it makes equal count as
  // one person.
  const isMeant = normalizeEmail(invitation?.email) === normalizeEmail(cognitoUser?.email);
  const isSigningOut = useAuthStore((state) => state.isSignOutLoading);
  /** None while the join is under way. */
  const [failure, setFailure] = useState<unknown>();

  // The effect and the "Join" button call this without an argument; only the button that agrees to
  // the loss passes true. It must stay the same function between renders, because the effect
  // depends on it and would otherwise join again after each one.
  const join = useCallback(
    async (mayLoseOwnBusiness?: boolean) => {
      if (!invitation) return;
      const { businessId, userId } = invitation;
      // Clearing the last failure takes its error away and sets the "Join" button loading. Success
      // sets nothing here, so that button keeps loading until the page is left.
      setFailure(undefined);
      try {
        await authStore.getState().onInvitationAccepted({ businessId, userId }, mayLoseOwnBusiness);
      } catch (reason) {
        logger.warn("The invitation was not accepted", reason);
        setFailure(reason);
      }
    },
    [authStore, invitation],
  );

  useEffect(() => {
    if (isMeant) void join();
  }, [isMeant, join]);

  // Stands below the hooks, since React needs them called in the same order on each render. That
  // is why `join` has its own check for a missing invitation.
  if (!invitation) return <Navigate to={ROUTES.DASHBOARD} replace />;
  const { firstName, lastName, email, businessName: business } = invitation;
  // A refusal that names losses becomes a question with two answers; other failures end in the
  // error banner.
  const losses = readLosses(failure);
  // The dashboard replaces this address in the history, so going back does not open the link and
  // start the join again.
  function goHome() {
    dropWaitingStep();
    void navigate(ROUTES.DASHBOARD, { replace: true });
  }
  return (
    <AuthPageFrame
      title={t("HiUserr", { user: firstName || lastName || email })}
      description={t("YouHaveBeenInvitedd", { business })}
      back={{ label: t("Home"), onPress: goHome }}
    >
      {!isMeant && (
        <>
          <Text role="alert">
            {t("InvitationForSomebodyElse", { invited: email, current: cognitoUser?.email })}
          </Text>
          {/* The address stays, and has her form then. */}
          <SolidButton
            $color="brand"
            $isLoading={isSigningOut}
            onPress={() => void authStore.getState().onSignOutClicked()}
          >
            {t("LogOut")}
          </SolidButton>
        </>
      )}
      {isMeant && losses && (
        <>
          <Text role="alert">
            {t("OwnBusinessWouldGo", { business, own: losses.name, branches: losses.branches.join(", ") })}
          </Text>
          <SolidButton $color="brand" onPress={goHome}>
            {t("KeepOwnBusiness")}
          </SolidButton>
          <SolidButton $color="danger" onPress={() => void join(true)}>
            {t("DeleteOwnBusinessAndJoin")}
          </SolidButton>
        </>
      )}
      {isMeant && !losses && (
        <>
          <AuthFormErrorBanner formError={failure ? nameJoinFailure(failure) : null} />
          <SolidButton $color="brand" $isLoading={!failure} onPress={() => void join()}>
            {t("Join")}
          </SolidButton>
        </>
      )}
    </AuthPageFrame>
  );
}
