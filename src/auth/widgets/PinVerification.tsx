import { useTranslation } from "react-i18next";
import type { StoreFormState } from "../../core/auth/forms/StoreFormState.ts";
import { translateFieldError } from "../../core/values/translateFieldError.ts";
import { IconButton } from "../../design-system/buttons/IconButton.tsx";
import { SolidButton } from "../../design-system/buttons/SolidButton.tsx";
import { PinInput } from "../../design-system/pin/PinInput.tsx";
import { AuthFormErrorBanner } from "./AuthFormErrorBanner.tsx";
import { AuthPageFrame, type AuthPageFrameProps } from "./AuthPageFrame.tsx";

export interface PinVerificationProps extends Pick<AuthPageFrameProps, "title" | "description" | "back"> {
  form: StoreFormState<"pin" | "email"> | null;
  onPinChange: (pin: string) => void;
  buttonText: string;
  onSubmit: () => Promise<void>;
  onResend?: () => Promise<void>;
}

/** The whole page of a step that asks for the 6-digit code from an e-mail. */
export function PinVerification(props: PinVerificationProps) {
  const { form, onPinChange, buttonText, onSubmit, onResend, ...frame } = props;
  const { t } = useTranslation();
  return (
    <AuthPageFrame {...frame}>
      <PinInput
        length={6}
        label={t("Pin")}
        defaultValue={form?.fields.pin}
        errorMessage={translateFieldError("Pin", form?.fieldErrors.pin)}
        onChange={onPinChange}
      />
      <SolidButton $color="brand" $isLoading={form?.loading} onPress={() => void onSubmit()}>
        {buttonText}
      </SolidButton>
      {onResend && (
        <IconButton
          iconName="reload"
          $size="small"
          isDisabled={form?.loading}
          onPress={() => void onResend()}
        >
          {t("ResendCode")}
        </IconButton>
      )}
      <AuthFormErrorBanner formError={form?.formError} />
    </AuthPageFrame>
  );
}
