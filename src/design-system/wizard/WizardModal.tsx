/*
 * Joins an overlay, a list of steps and a footer around one position, which `useWizardSteps`
 * holds. The footer and the list both move that position, and `renderStep` draws the content for
 * the id found there. While a Next or Finish callback runs, `isBusy` holds the buttons and the
 * list still, so the step cannot change under a check.
 */
import { type ReactNode, useState } from "react";
import { Overlay, type OverlayProps } from "../overlays/Overlay.tsx";
import { SideTabs } from "../tabs/SideTabs.tsx";
import { Tabs } from "../tabs/Tabs.tsx";
import { useWizardSteps } from "./useWizardSteps.ts";
import { WizardFooter } from "./WizardFooter.tsx";
import styles from "./WizardModal.module.css";

type WizardStep = { id: string; name: string };

/** `proceed: false` keeps the wizard where it is. */
type StepAnswer = { proceed?: boolean } | undefined;

export type WizardModalProps = Omit<OverlayProps, "children" | "footer"> & {
  /** At least one. */
  steps: readonly WizardStep[];
  renderStep: (id: string) => ReactNode;
  /** Counted from 1. The wizard follows it. */
  currentStepNumber?: number | undefined;
  /**
   * Gets the step being left, counted from 1. Only an explicit `proceed: false` stops the move.
   */
  onNextClicked?: ((step: number) => StepAnswer | Promise<StepAnswer>) | undefined;
  onPreviousClicked?: ((step: number) => void) | undefined;
  onCancelClicked?: (() => void) | undefined;
  onFinishClicked?: (() => void | Promise<void>) | undefined;
};

/** Leads through several steps in one dialog, which the caller closes. */
export function WizardModal(props: WizardModalProps) {
  const { steps, renderStep, currentStepNumber, onNextClicked, onPreviousClicked, ...others } = props;
  const { onCancelClicked, onFinishClicked, isMobile, ...overlay } = others;
  const position = useWizardSteps(steps.length, currentStepNumber);
  const [isBusy, setBusy] = useState(false);
  // The position counts from 1, so step 3 reads index 2. A `currentStepNumber` outside the list
  // finds no step and falls back to an empty id.
  const stepId = steps[position.currentStep - 1]?.id ?? "";

  // Busy ends even when the work throws; the error still passes on, as nothing here catches it.
  async function whileBusy(work: () => Promise<void>) {
    setBusy(true);
    try {
      await work();
    } finally {
      setBusy(false);
    }
  }

  const openStep = (id: string) => {
    const index = steps.findIndex((step) => step.id === id);
    // An unknown id gives -1 and is ignored. So is a press during a check, whose answer would
    // otherwise move on from the newly opened step.
    if (index >= 0 && !isBusy) position.setCurrentStep(index + 1);
  };

  return (
    <Overlay
      {...overlay}
      footer={
        <WizardFooter
          isBusy={isBusy}
          isFirstStep={position.isFirstStep}
          isLastStep={position.isLastStep}
          onCancel={onCancelClicked}
          onPrevious={() => {
            // Told before the move, so it gets the step being left; its result cannot stop the
            // move.
            onPreviousClicked?.(position.currentStep);
            position.goToPreviousStep();
          }}
          onNext={() =>
            whileBusy(async () => {
              // `await` takes a plain answer as well as a promise, and without a callback the
              // answer is `undefined`.
              const answer = await onNextClicked?.(position.currentStep);
              if (answer?.proceed !== false) position.goToNextStep();
            })
          }
          onFinish={() => whileBusy(async () => onFinishClicked?.())}
        />
      }
    >
      <div className={isMobile ? styles.narrow : styles.wide}>
        <div className={styles.steps}>
          {isMobile ? (
            <Tabs
              variant="underline"
              items={steps.map(({ id, name }) => ({ id, label: name }))}
              selectedItem={stepId}
              onItemSelected={openStep}
            />
          ) : (
            <SideTabs
              items={steps.map(({ id, name }) => ({ id, label: name }))}
              activeTab={stepId}
              onTabClicked={openStep}
            />
          )}
        </div>
        <div className={styles.content}>{renderStep(stepId)}</div>
      </div>
    </Overlay>
  );
}
