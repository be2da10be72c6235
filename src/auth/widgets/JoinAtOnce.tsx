import { useCallback, useEffect, useState } from "react";
import { useTranslation } from "react-i18next";
import { Navigate, useNavigate, useSearchParams } from "react-router";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { useAuth } from "../../core/auth/AuthContext.ts";
import type { AuthErrorKey } from "../../core/auth/forms/AUTH_FORM_ERROR.ts";
import { normalizeEmail } from "../../core/values/normalizeEmail.ts";
import { SolidButton } from "../../design-system/buttons/SolidButton.tsx";
import { readInvitation } from "../records/readInvitation.ts";
import { AuthFormErrorBanner } from "./AuthFormErrorBanner.tsx";
import { AuthPageFrame } from "./AuthPageFrame.tsx";

/** The link of an invitation, opened by somebody who is signed in. One for another person leads home. */
export function JoinAtOnce() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const { authStore, cognitoUser } = useAuth();
  const invitation = readInvitation(useSearchParams()[0].get("data") ?? "");
  const isMeant = normalizeEmail(invitation?.email) === normalizeEmail(cognitoUser?.email);
  /** None while the join is under way. */
  const [error, setError] = useState<AuthErrorKey>();

  const join = useCallback(async () => {
    setError(undefined);
    setError(await authStore.getState().onInvitationAccepted());
  }, [authStore]);

  useEffect(() => {
    if (isMeant) void join();
  }, [isMeant, join]);

  if (!invitation || !isMeant) return <Navigate to={ROUTES.DASHBOARD} replace />;
  const { firstName, lastName, email, businessName } = invitation;
  return (
    <AuthPageFrame
      title={t("HiUserr", { user: firstName || lastName || email })}
      description={t("YouHaveBeenInvitedd", { business: businessName })}
      back={{ label: t("Home"), onPress: () => void navigate(ROUTES.DASHBOARD, { replace: true }) }}
    >
      <AuthFormErrorBanner formError={error} />
      <SolidButton $color="brand" $isLoading={!error} onPress={() => void join()}>
        {t("Join")}
      </SolidButton>
    </AuthPageFrame>
  );
}
