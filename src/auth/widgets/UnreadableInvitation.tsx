import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { useAuthStore } from "../../core/auth/AuthContext.ts";
import { isIOS } from "../../core/device/platformInfo.ts";
import { SolidButton } from "../../design-system/buttons/SolidButton.tsx";
import { AuthPageFrame } from "./AuthPageFrame.tsx";

/** The whole page for a link that lost a part on its way. The same e-mail has a code, which needs no link. */
export function UnreadableInvitation() {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const onBackToLoginClicked = useAuthStore((state) => state.onBackToLoginClicked);
  return (
    <AuthPageFrame
      title={t("InvitationNotReadable")}
      description={t("InvitationNotReadableDesc")}
      back={{ label: t("BackToLogin"), onPress: onBackToLoginClicked }}
    >
      {/* Nobody signs up inside the iPhone app. */}
      {!isIOS() && (
        <SolidButton $color="brand" onPress={() => void navigate(ROUTES.AUTH_SIGN_UP)}>
          {t("SignUp")}
        </SolidButton>
      )}
    </AuthPageFrame>
  );
}
