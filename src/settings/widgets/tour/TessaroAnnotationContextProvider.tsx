import type { ReactNode } from "react";
import { useLayoutEffect, useState } from "react";
import { useAppStore } from "../../../core/session/AppContext.ts";
import type { Tutorial } from "../../records/SET_UP_BUSINESS_TUTORIAL.ts";
import { AnnotationContext } from "./useAnnotationContext.ts";

export interface TessaroAnnotationContextProviderProps {
  /** The tours that the page offers. */
  tutorials: readonly Tutorial[];
  children: ReactNode;
}

/** Shows the tour that the app store names, and ends it when the page is left. */
export function TessaroAnnotationContextProvider({
  tutorials,
  children,
}: TessaroAnnotationContextProviderProps) {
  const activeTutorial = useAppStore((state) => state.activeTutorial);
  const setActiveTutorial = useAppStore((state) => state.setActiveTutorial);
  const currentTutorial = tutorials.find(({ i18nContentKey }) => i18nContentKey === activeTutorial);
  const steps = currentTutorial?.tasks.flatMap((task) => task.steps) ?? [];
  const [currentAnnotationId, setAnnotationId] = useState(steps[0]?.annotationId ?? null);

  const [openedWith] = useState(activeTutorial);
  // Before the next page can begin a tour.
  useLayoutEffect(() => {
    // In development React ends and begins each effect once more.
    setActiveTutorial(openedWith);
    return () => setActiveTutorial(null);
  }, [openedWith, setActiveTutorial]);

  function moveBy(distance: number) {
    const index = steps.findIndex(({ annotationId }) => annotationId === currentAnnotationId);
    const step = index < 0 ? undefined : steps[index + distance];
    if (step) setAnnotationId(step.annotationId);
  }

  const context = {
    currentAnnotationId,
    setAnnotationId,
    isTutorialActive: currentTutorial !== undefined,
    currentTutorial,
    steps,
    goToNextStep: () => moveBy(1),
    goToPreviousStep: () => moveBy(-1),
  };
  return <AnnotationContext value={context}>{children}</AnnotationContext>;
}
