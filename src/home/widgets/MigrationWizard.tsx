/*
 * Leads a business through the migration steps in a modal, one step at a time. useMigration gives
 * the step to start on, an error text and the two async actions, while the position being read is
 * kept here. Going on runs the step at that position first and moves ahead when the run succeeds;
 * finishing closes the modal on the same condition. An error is drawn above the text of the step
 * being read.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import type { Business } from "../../../contracts/records/Business.ts";
import { FormAlert } from "../../auth/widgets/FormAlert.tsx";
import { useTessaroScreenBreakpoint } from "../../core/device/useTessaroScreenBreakpoint.ts";
import { Text } from "../../design-system/typography/Text.tsx";
import { WizardModal } from "../../design-system/wizard/WizardModal.tsx";
import type { ShellOverlayProps } from "../../shell/frame/overlays/ShellOverlays.ts";
import { MIGRATION_WIZARD_STEPS } from "./MIGRATION_WIZARD_STEPS.ts";
import styles from "./MigrationWizard.module.css";
import { useMigration } from "./useMigration.ts";

/**
 * Positions count from 1, so the number of steps is also the last position.
 */
const STEP_COUNT = MIGRATION_WIZARD_STEPS.length;

export interface MigrationWizardProps extends ShellOverlayProps {
  business: Business;
}

export function MigrationWizard({ business, isOpen, setOpen }: MigrationWizardProps) {
  const { t } = useTranslation("migration");
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { openStep, error, runStep, finish } = useMigration(business);
  // openStep is just the initial value: if it changes later, a mounted wizard stays where the
  // reader is.
  const [position, setPosition] = useState(openStep);

  return (
    <WizardModal
      isOpen={isOpen}
      setOpen={setOpen}
      drawerHeight={0.7}
      isMobile={isSmallScreen}
      header={t("WelcomeToNewOrvella")}
      steps={MIGRATION_WIZARD_STEPS.map(({ id, name }) => ({ id, name: t(name) }))}
      currentStepNumber={position}
      renderStep={(id) => {
        // An id that matches no step gives undefined, and then nothing is drawn.
        const step = MIGRATION_WIZARD_STEPS.find((candidate) => candidate.id === id);
        return (
          step && (
            <div className={styles.step}>
              {error && <FormAlert>{error}</FormAlert>}
              <Text $preset="h3" role="heading" aria-level={3}>
                {t(step.heading)}
              </Text>
              <Text>{t(step.text)}</Text>
            </div>
          )
        );
      }}
      onPreviousClicked={() => setPosition(Math.max(1, position - 1))}
      // Whichever step is being read: they run in their order.
      onNextClicked={async () => {
        // Only "Finish" clears away; until then there is nothing left to do but read on.
        if (position === STEP_COUNT) return { proceed: true };
        // A failed run leaves the position alone, so the same step can be run again. From position
        // 2, success leads to 3.
        if (await runStep(position)) setPosition(position + 1);
        return { proceed: false };
      }}
      onCancelClicked={() => setOpen(false)}
      onFinishClicked={async () => {
        // Cancel closes at once, but here the modal stays open until finish() has given a truthy
        // answer.
        if (await finish()) setOpen(false);
      }}
    />
  );
}
