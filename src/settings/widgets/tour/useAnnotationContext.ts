/*
 * Hands the state of the running tour from its provider to the hotspots, which read it and change
 * the open step through it.
 */
import { createContext, useContext } from "react";
import type { Tutorial, TutorialStep } from "../../records/SET_UP_BUSINESS_TUTORIAL.ts";

interface AnnotationContextValue {
  /** Of the step that is open. */
  currentAnnotationId: string | null;
  /**
   * Null closes the open step and leaves the tour active.
   */
  setAnnotationId: (annotationId: string | null) => void;
  isTutorialActive: boolean;
  currentTutorial: Tutorial | undefined;
  /** Of all the tour's tasks, in order. */
  steps: readonly TutorialStep[];
  goToNextStep: () => void;
  goToPreviousStep: () => void;
}

/**
 * The undefined default lets the hook tell a missing provider from a provider without a tour.
 */
export const AnnotationContext = createContext<AnnotationContextValue | undefined>(undefined);

export function useAnnotationContext(): AnnotationContextValue {
  const context = useContext(AnnotationContext);
  if (!context)
    throw new Error("useAnnotationContext must be used within an TessaroAnnotationContextProvider");
  return context;
}
