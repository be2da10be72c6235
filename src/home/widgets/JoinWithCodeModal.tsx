import { useQueryClient } from "@tanstack/react-query";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { FormAlert } from "../../auth/widgets/FormAlert.tsx";
import { useAuth } from "../../core/auth/AuthContext.ts";
import { joinBusiness } from "../../core/auth/calls/joinBusiness.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { logger } from "../../core/logging/logger.ts";
import { isUnreachable } from "../../core/services/takeAnswer.ts";
import { DrawerMobileContent } from "../../design-system/overlays/DrawerMobileContent.tsx";
import { Overlay } from "../../design-system/overlays/Overlay.tsx";
import { PinInput } from "../../design-system/pin/PinInput.tsx";
import { Text } from "../../design-system/typography/Text.tsx";

const CODE_LENGTH = 6;

export interface JoinWithCodeModalProps {
  isOpen: boolean;
  setOpen: (isOpen: boolean) => void;
}

/** Brings a signed-in person into the business of the team that has invited them. */
export function JoinWithCodeModal({ isOpen, setOpen }: JoinWithCodeModalProps) {
  const { t } = useTranslation();
  const { authStore, cognitoUser } = useAuth();
  const queryClient = useQueryClient();
  const [joinCode, setJoinCode] = useState("");
  const [error, setError] = useState<string>();
  const [isJoining, setJoining] = useState(false);
  const email = cognitoUser?.email ?? "";

  async function join() {
    setError(undefined);
    setJoining(true);
    try {
      await joinBusiness(email, joinCode);
      await authStore.getState().onCheckExistingSession();
      setOpen(false);
      // The copy at hand says that there is no business, and would count for a while.
      await queryClient.resetQueries({ queryKey: QUERY_KEYS.session.all });
    } catch (failure) {
      logger.warn("The invitation code was not accepted", failure);
      setError(t(isUnreachable(failure) ? "ServicesNotReached" : "JoinExistingBusinessFailed"));
    } finally {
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
        isDisabled: email === "" || joinCode.length !== CODE_LENGTH,
        isLoading: isJoining,
        onPress: () => void join(),
      }}
    >
      <DrawerMobileContent>
        {error && <FormAlert>{error}</FormAlert>}
        <Text>{t("JoinExistingBusinessDesc2")}</Text>
        <PinInput
          hasLetters
          length={CODE_LENGTH}
          label={t("JoinCode")}
          description={t("JoinCodeDesc")}
          onChange={setJoinCode}
        />
      </DrawerMobileContent>
    </Overlay>
  );
}
