import { cloneElement, memo, type ReactElement, type ReactNode, useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import { Button } from "../buttons/Button.tsx";
import type { ButtonProps } from "../buttons/ButtonProps.ts";
import { SolidButton } from "../buttons/SolidButton.tsx";
import { Dialog } from "./Dialog.tsx";
import { FooterButtonsGroup } from "./FooterButtonsGroup.tsx";

export type TessaroConfirmProceedModalProps = {
  visible: boolean;
  header?: ReactNode;
  /** Says what will happen. */
  children?: ReactNode;
  /** The caller tells people about a failure, and hides the dialog in the end. */
  onProceed: () => unknown;
  onDismiss: () => void;
  /** Gives the looks of the button that goes on; its `onPress` is not called. */
  confirmActionButton?: ReactElement<ButtonProps> | undefined;
};

/** Asks before something that cannot be undone. */
export const TessaroConfirmProceedModal = memo((props: TessaroConfirmProceedModalProps) => {
  const { visible, header, children, onProceed, onDismiss, confirmActionButton } = props;
  const { t } = useTranslation();
  const [isLoading, setLoading] = useState(false);
  const isRunning = useRef(false);

  async function proceed() {
    // Some buttons take presses while they are busy, and a fast finger comes before the busy look.
    if (isRunning.current) return;
    isRunning.current = true;
    setLoading(true);
    try {
      await onProceed();
    } finally {
      isRunning.current = false;
      setLoading(false);
    }
  }

  const confirmButton = confirmActionButton ?? <SolidButton $color="danger">{t("Continue")}</SolidButton>;
  return (
    <Dialog
      isOpen={visible}
      setOpen={onDismiss}
      // Whoever left now would take it for called off.
      isDismissable={!isLoading}
      header={header ?? t("ConfirmProceed?")}
      footer={
        <FooterButtonsGroup>
          <Button isDisabled={isLoading} onPress={onDismiss}>
            {t("Cancel")}
          </Button>
          {cloneElement(confirmButton, { onPress: () => void proceed(), $isLoading: isLoading })}
        </FooterButtonsGroup>
      }
    >
      {children}
    </Dialog>
  );
});
TessaroConfirmProceedModal.displayName = "TessaroConfirmProceedModal";
