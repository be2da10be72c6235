import { Component, type ReactNode } from "react";
import { logger } from "../../../core/logging/logger.ts";
import { isChunkLoadError } from "../../../core/pages/isChunkLoadError.ts";

export interface OverlayBoundaryProps {
  /** Names the overlay in reports. */
  name: string;
  onFailure: (isCodeMissing: boolean) => void;
  children: ReactNode;
}

/** An overlay that fails, or whose code does not arrive, leaves the page beneath it alone. */
export class OverlayBoundary extends Component<OverlayBoundaryProps, { hasFailed: boolean }> {
  override state = { hasFailed: false };

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  override componentDidCatch(failure: unknown): void {
    const { name, onFailure } = this.props;
    logger.error(`The overlay ${name} failed`, failure);
    onFailure(isChunkLoadError(failure));
  }

  override render(): ReactNode {
    return this.state.hasFailed ? null : this.props.children;
  }
}
