/*
 * Asks for another code and reports back only if one was sent: `onSent` runs when `onResend`
 * resolves to true, and after false nothing further happens here.
 */
import { useTranslation } from "react-i18next";
import { IconButton } from "../../design-system/buttons/IconButton.tsx";

export interface ResendCodeButtonProps {
  isDisabled: boolean;
  /** Answers whether a new code is on its way. */
  onResend: () => Promise<boolean>;
  onSent: () => void;
}

export function ResendCodeButton({ isDisabled, onResend, onSent }: ResendCodeButtonProps) {
  const { t } = useTranslation();
  return (
    <IconButton
      iconName="reload"
      $size="small"
      isDisabled={isDisabled}
      onPress={() => void onResend().then((isSent) => isSent && onSent())}
    >
      {t("ResendCode")}
    </IconButton>
  );
}
