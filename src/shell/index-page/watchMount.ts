/*
 * Ten seconds after the call, logs and shows a timeout text if the root is still empty; an earlier
 * failure text stays.
 */
import { fillEmptyRoot } from "./fillEmptyRoot.ts";

const PATIENCE = 10_000; // milliseconds

export function watchMount(): void {
  setTimeout(() => {
    const root = document.getElementById("root");
    if (root === null || root.hasChildNodes()) return;
    console.error("[DEBUG-HTML] App failed to mount within 10s");
    fillEmptyRoot("App mount timeout (10s). Check console for errors.");
  }, PATIENCE);
}
