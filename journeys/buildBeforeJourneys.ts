import { buildDashboard } from "../tools/buildDashboard.ts";

/** Every journey, and whatever is run after them, uses this one build. */
export const setup = buildDashboard;
