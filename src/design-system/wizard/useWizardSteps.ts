import { useState } from "react";

/** The step at which a wizard stands, counted from 1. It follows `initialStep` whenever that changes. */
export function useWizardSteps(stepCount: number, initialStep?: number) {
  const [currentStep, setStep] = useState(initialStep || 1);
  const [followedStep, setFollowedStep] = useState(initialStep);
  if (initialStep !== followedStep) {
    setFollowedStep(initialStep);
    if (initialStep !== undefined) setStep(initialStep);
  }
  const clamp = (step: number) => Math.max(1, Math.min(step, stepCount));
  return {
    currentStep,
    setCurrentStep: (step: number) => setStep(clamp(step)),
    // The step may have changed while a check ran.
    goToNextStep: () => setStep((step) => clamp(step + 1)),
    goToPreviousStep: () => setStep((step) => clamp(step - 1)),
    isFirstStep: currentStep === 1,
    isLastStep: currentStep === stepCount,
  };
}
