import type { BroadcastCardOptions } from "./useBroadcastCard.tsx";

export interface FloatingBroadcastProps extends BroadcastCardOptions {
  /** Without it the announcement cannot be closed. */
  onDismiss?: (() => void) | undefined;
  isVisible?: boolean;
}
