/*
 * Lays out one step of a tour: numbered title, text, position such as "2 / 5", and the buttons
 * that move on or back. It holds no step of its own; the buttons call back to the owner, which
 * then hands in another step. The buttons' words and the step's words come from two separate
 * translation functions.
 */
import { useFocusVisible } from "react-aria/useFocusVisible";
import { useTranslation } from "react-i18next";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { SolidButton } from "../../../design-system/buttons/SolidButton.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { PopoverCard } from "../../../design-system/popovers/PopoverCard.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import type { Tutorial, TutorialStep } from "../../records/SET_UP_BUSINESS_TUTORIAL.ts";

export interface AnnotationStepContentProps {
  tutorialStep: TutorialStep;
  i18nContentKey: Tutorial["i18nContentKey"];
  /** Counted from 1. */
  currentStepNumber: number;
  totalSteps: number;
  /**
   * The first step has no button for this, so it is called from step 2 onwards.
   */
  onPrevious: () => void;
  onNext: () => void;
}

export function AnnotationStepContent(props: AnnotationStepContentProps) {
  const { tutorialStep, i18nContentKey, currentStepNumber, totalSteps, onPrevious, onNext } = props;
  const { t } = useTranslation();
  // The tour's texts have a namespace of their own. While that is loading the hook can suspend,
  // which the `Suspense` in `AnnotationHotspot` catches, so that the page around the popover stays
  // in place.
  const { t: tell } = useTranslation(i18nContentKey);
  // The popover lies at the end of the page, far from where the keyboard is.
  const { isFocusVisible } = useFocusVisible();
  return (
    // A width of its own: near the screen's edge it would shrink, be moved and grow again.
    <PopoverCard style={{ width: "min(20rem, 90vw)" }}>
      <Stack $size="S_150">
        <Text $preset="h5">{`${currentStepNumber}. \u00a0${tell(tutorialStep.title)}`}</Text>
        <Text>{tell(tutorialStep.content)}</Text>
        <Stack $direction="horizontal" $spaceBetween $align>
          <Text $preset="pSmall">{`${currentStepNumber} / ${totalSteps}`}</Text>
          <Stack $direction="horizontal" $size="S_100">
            {currentStepNumber > 1 && (
              <Button $size="small" $color="brand" onPress={onPrevious}>
                {t("Previous")}
              </Button>
            )}
            <SolidButton $size="small" $color="brand" onPress={onNext} autoFocus={isFocusVisible}>
              {t("Next")}
            </SolidButton>
          </Stack>
        </Stack>
      </Stack>
    </PopoverCard>
  );
}
