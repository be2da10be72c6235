/*
 * Asks for an invitation code in an overlay and hands it to the auth store. The code goes from
 * PinInput into joinCode, and Join stays disabled until the code has its full length and the
 * signed-in user has an email. A failure is logged, turned into a message key by nameJoinFailure
 * and shown in the banner, after which the code can be sent again.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { INVITATION_CODE_LENGTH } from "../../../contracts/services/AccountActions.ts";
import { AuthFormErrorBanner } from "../../auth/widgets/AuthFormErrorBanner.tsx";
import { useAuth } from "../../core/auth/AuthContext.ts";
import { nameJoinFailure } from "../../core/auth/calls/joinBusiness.ts";
import type { AuthErrorKey } from "../../core/auth/forms/AUTH_FORM_ERROR.ts";
import { logger } from "../../core/logging/logger.ts";
import { DrawerMobileContent } from "../../design-system/overlays/DrawerMobileContent.tsx";
import { Overlay } from "../../design-system/overlays/Overlay.tsx";
import { PinInput } from "../../design-system/pin/PinInput.tsx";
import { Text } from "../../design-system/typography/Text.tsx";

export interface JoinWithCodeModalProps {
  isOpen: boolean;
  setOpen: (isOpen: boolean) => void;
}

/** Brings a signed-in person into the business of the team that has invited them. */
export function JoinWithCodeModal({ isOpen, setOpen }: JoinWithCodeModalProps) {
  const { t } = useTranslation();
  const { authStore, cognitoUser } = useAuth();
  const [joinCode, setJoinCode] = useState("");
  const [error, setError] = useState<AuthErrorKey>();
  const [isJoining, setJoining] = useState(false);

  async function join() {
    // The message of an earlier try goes away before the new one starts.
    setError(undefined);
    setJoining(true);
    try {
      // Once it has worked, the page opens afresh.
      await authStore.getState().onInvitationAccepted({ invitationCode: joinCode });
    } catch (failure) {
      logger.warn("The invitation was not accepted", failure);
      setError(nameJoinFailure(failure));
      // Only a failure ends the loading state. After a success the button stays busy until the
      // page opens afresh.
      setJoining(false);
    }
  }

  return (
    <Overlay
      isOpen={isOpen}
      setOpen={setOpen}
      drawerHeight={0.7}
      header={t("JoinExistingBusiness")}
      cancelAction={{ label: t("Cancel") }}
      doneAction={{
        label: t("Join"),
        isDisabled: !cognitoUser?.email || joinCode.length !== INVITATION_CODE_LENGTH,
        isLoading: isJoining,
        // join catches a refused invitation itself, so nobody has to wait for its promise here.
        onPress: () => void join(),
      }}
    >
      <DrawerMobileContent>
        <AuthFormErrorBanner formError={error} />
        <Text>{t("JoinExistingBusinessDesc2")}</Text>
        <PinInput
          hasLetters
          length={INVITATION_CODE_LENGTH}
          label={t("JoinCode")}
          description={t("JoinCodeDesc")}
          onChange={setJoinCode}
        />
      </DrawerMobileContent>
    </Overlay>
  );
}
