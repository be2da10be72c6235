// Runs before every file of logic tests and journeys. They share their processes, but no module, global or clock of
// another file.
import { vi } from "vitest";

vi.resetModules();
vi.restoreAllMocks();
vi.unstubAllGlobals();
vi.useRealTimers();
