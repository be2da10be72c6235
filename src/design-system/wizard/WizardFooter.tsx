/*
 * Draws a wizard's row of buttons and keeps no state of its own: the caller says where the wizard
 * stands and whether work is running. Cancel is there at each step, Previous is left out at the
 * first, and the last step swaps Next for Finish.
 */
import { useTranslation } from "react-i18next";
import { Button } from "../buttons/Button.tsx";
import { SolidButton } from "../buttons/SolidButton.tsx";
import { FooterButtonsGroup } from "../overlays/FooterButtonsGroup.tsx";

export type WizardFooterProps = {
  /**
   * While true, Cancel and Previous are disabled and the solid button shows as loading.
   */
  isBusy: boolean;
  isFirstStep: boolean;
  isLastStep: boolean;
  onCancel: (() => void) | undefined;
  onPrevious: () => void;
  onNext: () => Promise<void>;
  onFinish: () => Promise<void>;
};

export function WizardFooter(props: WizardFooterProps) {
  const { isBusy, isFirstStep, isLastStep, onCancel, onPrevious, onNext, onFinish } = props;
  const { t } = useTranslation();
  return (
    <FooterButtonsGroup>
      <Button isDisabled={isBusy} onPress={onCancel}>
        {t("Cancel")}
      </Button>
      {!isFirstStep && (
        <Button isDisabled={isBusy} onPress={onPrevious}>
          {t("Previous")}
        </Button>
      )}
      {isLastStep ? (
        <SolidButton key="finish" $color="brand" $isLoading={isBusy} onPress={() => void onFinish()}>
          {t("Finish")}
        </SolidButton>
      ) : (
        <SolidButton key="next" $isLoading={isBusy} onPress={() => void onNext()}>
          {t("Next")}
        </SolidButton>
      )}
    </FooterButtonsGroup>
  );
}
