/*
 * Files a request to delete the account, with a reason if one is given, and then ends the session.
 * The button starts one mutation that runs three steps in order: the deletion call, the sign-out
 * everywhere and the clearing of the auth state. The deletion call comes first, so a failure there
 * leaves the person signed in, with the error in the banner and the button ready for another try.
 */
import { useMutation } from "@tanstack/react-query";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import type { AccountDeletion } from "../../../../contracts/services/PersonalCalls.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useAuth } from "../../../core/auth/AuthContext.ts";
import { signOutEverywhere } from "../../../core/identity/signOutEverywhere.ts";
import { logger } from "../../../core/logging/logger.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { Card } from "../../../design-system/cards/Card.tsx";
import { TextAreaField } from "../../../design-system/fields/TextAreaField.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { FailureBanner } from "../../../design-system/toasts/FailureBanner.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { callDeleteAccount } from "../../records/callDeleteAccount.ts";
import { SettingsPageLayout } from "../../widgets/SettingsPageLayout.tsx";
import styles from "./account.module.css";

export function DeleteAccountPage() {
  const { t } = useTranslation();
  const { business, currUser } = useAppContext();
  const { cognitoUser, authStore } = useAuth();
  const [reason, setReason] = useState("");
  const deletion = useMutation({
    // The request is built at the press, so editing the reason while the call runs does not change
    // what is sent.
    async mutationFn(request: AccountDeletion) {
      await callDeleteAccount(request);
      // The request is filed, so this device forgets the person whatever becomes of the sign-out.
      await signOutEverywhere().catch((failure) => logger.error("Error signing out", failure));
      await authStore.getState().onClearAuthState();
    },
  });
  // Success counts as busy too, or the request could be filed again while the page is still on
  // screen. Pending covers the sign-out as well, since it belongs to the same mutation. After a
  // failure both flags are false.
  const isBusy = deletion.isPending || deletion.isSuccess;

  function fileRequest() {
    // With || an empty email on the signed-in identity also falls through to the one in the user
    // record; ?? would keep the empty one.
    const userEmail = cognitoUser?.email || currUser?.userEmail;
    // An empty reason does not hold the request back; a missing business or email does.
    if (business && userEmail) deletion.mutate({ businessId: business.businessId, userEmail, reason });
  }

  return (
    <SettingsPageLayout href={ROUTES.SETTINGS_BUSINESS_DELETE_ACCOUNT} title={t("DeleteAccount")}>
      <Card header={t("DeleteAccount")}>
        <Stack>
          <Stack $size="S_100">
            <Text $preset="pLarge">{t("DeleteAccountWarning")}</Text>
            <Text>{t("DeleteAccountImplication1")}</Text>
            <Text>{t("DeleteAccountImplication2")}</Text>
            <Text>{t("DeleteAccountImplication3")}</Text>
          </Stack>
          <TextAreaField
            fullWidth
            label={t("Reason")}
            placeholder={t("deleteAccountReasonPlaceholder")}
            value={reason}
            onChange={setReason}
          />
          <FailureBanner failure={deletion.error} />
          <Stack className={styles.leading}>
            <SolidButton $color="danger" isDisabled={isBusy} onPress={fileRequest}>
              {t(isBusy ? "Deleting" : "deleteAccountConfirmButton")}
            </SolidButton>
          </Stack>
        </Stack>
      </Card>
    </SettingsPageLayout>
  );
}
