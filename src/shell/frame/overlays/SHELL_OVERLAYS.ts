/*
 * Merges the overlays of the matching files into one table, keyed by id.
 */
import type { ShellOverlays } from "./ShellOverlays.ts";

const FOUND = import.meta.glob<ShellOverlays>(["../../../*/overlays.ts", "../../*/overlays.ts"], {
  eager: true,
  import: "overlays",
});

export const SHELL_OVERLAYS: ShellOverlays = Object.assign({}, ...Object.values(FOUND));
