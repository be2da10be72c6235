/*
 * Stores the onboarding state of one demo user, with five steps completed and the list not hidden.
 */
import { userStatesOf } from "../../services/homeCalls.ts";
import { DEMO_BUSINESS_ID } from "../demo/DEMO_BUSINESS.ts";
import type { AreaSeeds } from "./AreaSeeds.ts";

const MAIN_STEPS = [
  "business-settings",
  "branch-settings",
  "create-first-catalogue",
  "add-first-appointment",
  "try-checkout",
];

export const HOME_SEEDS: AreaSeeds = {
  demo: {
    // The void drops whatever put returns, as a seed has no result.
    onboarding: (store) =>
      void userStatesOf(store).put(DEMO_BUSINESS_ID, "aisyah", {
        completedOnboardingSteps: MAIN_STEPS,
        hideOnboarding: false,
      }),
  },
};
