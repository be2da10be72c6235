import { Component, type ReactNode } from "react";
import { logger } from "../../../core/logging/logger.ts";

export interface OverlayBoundaryProps {
  /** Names the overlay in reports. */
  name: string;
  onFailure: () => void;
  children: ReactNode;
}

/** An overlay that fails leaves the page beneath it alone. */
export class OverlayBoundary extends Component<OverlayBoundaryProps, { hasFailed: boolean }> {
  override state = { hasFailed: false };

  static getDerivedStateFromError() {
    return { hasFailed: true };
  }

  override componentDidCatch(failure: unknown): void {
    const { name, onFailure } = this.props;
    logger.error(`The overlay ${name} failed`, failure);
    onFailure();
  }

  override render(): ReactNode {
    return this.state.hasFailed ? null : this.props.children;
  }
}
