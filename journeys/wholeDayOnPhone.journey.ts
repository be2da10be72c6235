/*
 * Runs the shared first-day steps in a visit 390 wide, set before the journey is declared.
 */
import { journey } from "./journey.ts";
import { liveFirstDay } from "./wholeDaySteps.ts";

journey.override("visit", { width: 390 });

journey(
  "a new salon's first day adds up to the cent on a phone",
  { timeout: 240_000 },
  async ({ page, browser }) => {
    await liveFirstDay(page, browser);
  },
);
