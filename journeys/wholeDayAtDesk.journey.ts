/*
 * Runs the shared first-day steps with the visit's settings left as they are.
 */
import { journey } from "./journey.ts";
import { liveFirstDay } from "./wholeDaySteps.ts";

journey(
  "a new salon's first day adds up to the cent at a desk",
  { timeout: 240_000 },
  async ({ page, browser }) => {
    await liveFirstDay(page, browser);
  },
);
