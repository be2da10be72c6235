import type { SliceTools } from "./SliceTools.ts";

export interface TutorialData {
  /** The text key of the tutorial that is shown. */
  activeTutorial: string | null;
}

export const tutorialSlice = ({ change }: SliceTools<TutorialData>) => ({
  activeTutorial: null as TutorialData["activeTutorial"],
  setActiveTutorial: (activeTutorial: string | null) => change("app/setActiveTutorial", { activeTutorial }),
});
