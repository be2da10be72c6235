/*
 * Puts the code input, the submit and resend buttons and the error banner on one page, while
 * values, loading state and errors come from the caller's form. Typed digits go out through
 * `onPinChange`, and `onSubmit` takes no argument, so the caller has to keep them. The only state
 * here is a counter that renews the input.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import type { StoreFormState } from "../../core/auth/forms/StoreFormState.ts";
import { translateFieldError } from "../../core/values/translateFieldError.ts";
import { SolidButton } from "../../design-system/buttons/SolidButton.tsx";
import { PinInput } from "../../design-system/pin/PinInput.tsx";
import { AuthFormErrorBanner } from "./AuthFormErrorBanner.tsx";
import { AuthPageFrame, type AuthPageFrameProps } from "./AuthPageFrame.tsx";
import styles from "./PinVerification.module.css";
import { ResendCodeButton } from "./ResendCodeButton.tsx";

export interface PinVerificationProps extends Pick<AuthPageFrameProps, "title" | "description" | "back"> {
  /**
   * With null the page still renders: no address, no errors, and neither button loading or
   * disabled.
   */
  form: StoreFormState<"pin" | "email"> | null;
  onPinChange: (pin: string) => void;
  buttonText: string;
  onSubmit: () => Promise<void>;
  onResend: () => Promise<boolean>;
}

/** The whole page of a step that asks for the 6-digit code from an e-mail. */
export function PinVerification(props: PinVerificationProps) {
  // `description` is taken out of `frame` because the address is appended to it below.
  const { form, onPinChange, buttonText, onSubmit, onResend, description, ...frame } = props;
  const { t } = useTranslation();
  // Serves as the `key` of the input. A code that was sent raises it, say from 1 to 2, and React
  // mounts a new `PinInput`, which starts from the pin the form holds by then. Without the new key
  // a changed `defaultValue` would not replace what was typed.
  const [codeNumber, setCodeNumber] = useState(1);
  return (
    <AuthPageFrame
      {...frame}
      description={
        <>
          {description}
          {/* Where no code arrives, a slip in the address is the first thing to look for. */}
          <strong className={styles.email}>{form?.fields.email}</strong>
        </>
      }
    >
      <PinInput
        key={codeNumber}
        length={6}
        label={t("Pin")}
        defaultValue={form?.fields.pin}
        errorMessage={translateFieldError("Pin", form?.fieldErrors.pin)}
        onChange={onPinChange}
      />
      <SolidButton $color="brand" $isLoading={form?.loading} onPress={() => void onSubmit()}>
        {buttonText}
      </SolidButton>
      <ResendCodeButton
        isDisabled={form?.loading ?? false}
        onResend={onResend}
        onSent={() => setCodeNumber(codeNumber + 1)}
      />
      <AuthFormErrorBanner formError={form?.formError} />
    </AuthPageFrame>
  );
}
