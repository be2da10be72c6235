/*
 * Puts a small button beside a field and opens the popover of a tour step from it. Which step is
 * open is held in the annotation context, not here: the button whose id matches is scrolled to the
 * middle of the screen, and its popover opens once it has come to rest. Pressing the button or
 * closing the popover writes the id, or null, back to the context.
 */
import type { CSSProperties } from "react";
import { Suspense, useEffect, useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import type { PopoverTriggerProps } from "../../../design-system/popovers/PopoverTrigger.tsx";
import { PopoverTrigger } from "../../../design-system/popovers/PopoverTrigger.tsx";
import { AnnotationStepContent } from "./AnnotationStepContent.tsx";
import { useAnnotationContext } from "./useAnnotationContext.ts";

export type AnnotationHotspotProps = Omit<PopoverTriggerProps, "trigger" | "children"> & {
  annotationId: string;
  style?: CSSProperties | undefined;
};

/** Stands beside a field while a tour is active that has a step for it. */
export function AnnotationHotspot({ annotationId, style, ...popover }: AnnotationHotspotProps) {
  const { t } = useTranslation();
  const { currentTutorial, steps, currentAnnotationId, setAnnotationId, ...tour } = useAnnotationContext();
  // An id that the tour doesn't have gives -1, so `step` is undefined and nothing is drawn. An
  // index of 2 is shown as step 3.
  const index = steps.findIndex((step) => step.annotationId === annotationId);
  const step = steps[index];
  const isCurrent = step !== undefined && currentAnnotationId === annotationId;
  // Has to stay above the early return, because hooks must run in the same order on each render.
  // Without a step `isCurrent` is false and nothing is scrolled.
  const { ref, hasArrived } = useScrollTo(isCurrent);
  if (!currentTutorial || !step) return null;

  function setOpen(isOpen: boolean) {
    // A close counts only from the hotspot that is current. When the tour has moved on, a late
    // close from the previous popover would otherwise set null and shut the step that has just
    // opened.
    if (isOpen || isCurrent) setAnnotationId(isOpen ? annotationId : null);
  }

  const label = t("TourStep", { step: index + 1 });
  return (
    <PopoverTrigger
      placement="top left"
      // The field can be filled in while its step shows.
      isNonModal
      {...popover}
      isOpen={isCurrent && hasArrived}
      onOpenChange={setOpen}
      trigger={
        <IconButton
          buttonRef={ref}
          iconName="plusCircle"
          $size="small"
          $color="brand"
          aria-label={label}
          style={style}
        />
      }
    >
      <Suspense>
        <AnnotationStepContent
          tutorialStep={step}
          i18nContentKey={currentTutorial.i18nContentKey}
          currentStepNumber={index + 1}
          totalSteps={steps.length}
          onPrevious={tour.goToPreviousStep}
          onNext={tour.goToNextStep}
        />
      </Suspense>
    </PopoverTrigger>
  );
}

/** A smooth scroll takes a few frames to get going. */
const FRAMES_AT_REST = 8;

/** Scrolling closes a popover, so it has to wait until its button stands still. */
function useScrollTo(isWanted: boolean) {
  const ref = useRef<HTMLButtonElement>(null);
  const [hasArrived, setArrived] = useState(false);
  useEffect(() => {
    const button = ref.current;
    if (!isWanted || !button) return;
    const isStill = matchMedia("(prefers-reduced-motion: reduce)").matches;
    button.scrollIntoView({ behavior: isStill ? "auto" : "smooth", block: "center" });
    let frame = 0;
    // Compares the button's top from one frame to the next. A move sets the count back to 0, an
    // equal top adds 1, and at 8 the watching ends without asking for another frame.
    const watch = (lastTop: number, restingFor: number) => {
      const { top } = button.getBoundingClientRect();
      if (restingFor === FRAMES_AT_REST) setArrived(true);
      else frame = requestAnimationFrame(() => watch(top, top === lastTop ? restingFor + 1 : 0));
    };
    // NaN equals nothing, so the first comparison fails and the count starts at 0. A button that
    // is already in place therefore arrives on the ninth frame after this call.
    watch(Number.NaN, 0);
    // Stops the frame still to come and takes back the arrival, so that a later return to this
    // step waits for its scroll again.
    return () => {
      cancelAnimationFrame(frame);
      setArrived(false);
    };
  }, [isWanted]);
  return { ref, hasArrived };
}
