// Until the first page has shown nobody can lose anything by a reload, and nothing else may delay it.
import { useEffect } from "react";
import { runWhenIdle } from "../../core/device/runWhenIdle.ts";

let isShown = false;
let announce = () => {};

export const hasFirstPageShown = () => isShown;

export const firstPageShown = new Promise<void>((resolve) => {
  announce = resolve;
});

/** Stands beside a page's content and appears together with it. */
export function FirstPageMark() {
  useEffect(markFirstPage, []);
  return null;
}

function markFirstPage() {
  if (isShown) return;
  isShown = true;
  window.__debugLog?.("first-page");
  // Not before it is painted.
  runWhenIdle(announce);
}
