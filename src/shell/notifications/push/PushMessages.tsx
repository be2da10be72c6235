import { usePushLink } from "./usePushLink.ts";

/** Stands in the frame for as long as somebody is signed in. What arrives is told by monitors/BackgroundWork.tsx. */
export function PushMessages() {
  usePushLink();
  return null;
}
