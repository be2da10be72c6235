/*
 * Draws the onboarding steps with their progress, a row for each, and a button that completes them
 * all or, once they are done, hides the guide. The steps are derived from the user state query and
 * passed down; no component keeps a copy of what is completed, so a row changes when new steps
 * come in. A write that fails is caught where it is called and told in a toast.
 */
import { useTranslation } from "react-i18next";
import { useNavigate } from "react-router";
import { logger } from "../../../core/logging/logger.ts";
import { useAppStore } from "../../../core/session/AppContext.ts";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { Checkbox } from "../../../design-system/choices/Checkbox.tsx";
import { InfoCard } from "../../../design-system/display/cards/InfoCard.tsx";
import { UsageBar } from "../../../design-system/display/UsageBar.tsx";
import { tokenVar } from "../../../design-system/tokens/tokenVar.ts";
import { Text } from "../../../design-system/typography/Text.tsx";
import { useFailureToast } from "../../../shell/record/useFailureToast.ts";
import { getOnboardingSteps, type OnboardingStep } from "../../records/getOnboardingSteps.ts";
import { toReading } from "../../records/Reading.ts";
import {
  useCompleteOnboardingStep,
  useHideOnboarding,
  useMarkAllOnboardingStepsCompleted,
} from "../../records/userStateWrites.ts";
import { useUserState } from "../../records/useUserState.ts";
import { Answered } from "../Answered.tsx";
import styles from "./OnboardingChecklist.module.css";

export function GettingStartedGuide() {
  const { t } = useTranslation();
  const query = useUserState();
  return (
    <InfoCard
      iconName="orvellaPlan"
      title={t("GettingStartedGuide")}
      description={t("GettingStartedGuideDesc")}
    >
      <Answered reading={toReading(getOnboardingSteps(query.data), query, query.refetch)}>
        {(steps) => <OnboardingChecklist steps={steps} />}
      </Answered>
    </InfoCard>
  );
}

function OnboardingChecklist({ steps }: { steps: OnboardingStep[] }) {
  const { t } = useTranslation();
  const markAll = useMarkAllOnboardingStepsCompleted();
  const hide = useHideOnboarding();
  const tellFailure = useFailureToast();
  // The bar counts the main steps alone, while the button looks at the additional ones too. With 4
  // of 4 main steps done and one additional step open, the bar is full and the button still offers
  // to mark all complete.
  const main = steps.filter(({ additionalSteps }) => !additionalSteps);
  const done = main.filter(({ isCompleted }) => isCompleted).length;
  const isAllDone = steps.every(({ isCompleted }) => isCompleted);
  const drawRows = (rows: OnboardingStep[]) => rows.map((step) => <StepRow key={step.id} step={step} />);

  async function finish() {
    if (isAllDone)
      return hide.mutateAsync().catch((failure) => tellFailure(t("OnboardingNotHidden"), failure));
    // The ids of all steps are sent, those already completed among them.
    return markAll.mutateAsync(steps.map(({ id }) => id)).catch((failure) => {
      logger.error("Failed to mark all steps complete:", failure);
      tellFailure(t("OnboardingStepsNotSaved"), failure);
    });
  }

  return (
    <>
      <UsageBar
        label={t("YourProgress")}
        current={done}
        limit={main.length}
        figuresText={t("StepsDoneOfTotal", { done, total: main.length })}
        color={tokenVar("color.background.success.default")}
      />
      <div className={styles.steps}>
        {drawRows(main)}
        <Text $preset="h5" className={styles.heading}>
          {t("MoreRecommendedSetup")}
        </Text>
        {drawRows(steps.filter(({ additionalSteps }) => additionalSteps))}
      </div>
      <Button $size="small" $isLoading={markAll.isPending || hide.isPending} onPress={() => void finish()}>
        {t(isAllDone ? "HideOnboarding" : "MarkAllComplete")}
      </Button>
    </>
  );
}

function StepRow({ step: { id, titleI18nKey, href, isCompleted } }: { step: OnboardingStep }) {
  const { t } = useTranslation();
  const navigate = useNavigate();
  const setActiveTutorial = useAppStore((state) => state.setActiveTutorial);
  const complete = useCompleteOnboardingStep();
  const tellFailure = useFailureToast();

  async function tick() {
    // A completed step cannot be unticked, and a second press during the write sends nothing. The
    // return still resolves, so go() moves on to the step's page.
    if (isCompleted || complete.isPending) return;
    // Since the failure is caught here, go() also navigates when the step could not be saved.
    await complete.mutateAsync(id).catch((failure) => {
      logger.error("Failed to update onboarding step:", failure);
      tellFailure(t("OnboardingStepNotSaved"), failure);
    });
  }
  // The button is taken from the event before the wait, because React clears currentTarget once
  // the handler has returned. Whether it is still in the document then tells if the row is still
  // drawn.
  async function go({ currentTarget: title }: { currentTarget: Element }) {
    await tick();
    // Whoever has gone elsewhere meanwhile stays there.
    if (!title.isConnected) return;
    if (id === "business-settings") setActiveTutorial("tutorial.set-up-business");
    void navigate(href);
  }

  // The box is ticked as soon as the write is under way, and falls back if it fails and the step
  // remains open.
  return (
    <div className={styles.step}>
      <Checkbox
        aria-label={t(titleI18nKey)}
        isSelected={isCompleted || complete.isPending}
        onChange={() => void tick()}
      />
      <button type="button" className={styles.title} onClick={go}>
        {isCompleted ? <s>{t(titleI18nKey)}</s> : t(titleI18nKey)}
      </button>
    </div>
  );
}
