/*
 * Shows its children until one of them throws while rendering, then puts `ErrorReportPage` in
 * their place and keeps it there, as nothing here resets the state.
 */
import { Component, type ReactNode } from "react";
import { logger } from "../../core/logging/logger.ts";
import { ErrorReportPage } from "./ErrorReportPage.tsx";

export interface RootErrorBoundaryProps {
  children: ReactNode;
}

interface State {
  /**
   * The error is wrapped, so that even a thrown `undefined` counts as a failure.
   */
  failure?: { error: unknown };
}

/** Catches what no page's own error page does. */
export class RootErrorBoundary extends Component<RootErrorBoundaryProps, State> {
  override state: State = {};

  static getDerivedStateFromError(error: unknown): State {
    return { failure: { error } };
  }

  /**
   * Adds context and leaves sending the error to `ErrorReportPage`. React calls this before that
   * page's effect runs, so the context is there in time.
   */
  override componentDidCatch(): void {
    const { pathname, href: url } = location;
    logger.setContext("errorBoundary", { pathname, url, userAgent: navigator.userAgent });
  }

  override render(): ReactNode {
    const { failure } = this.state;
    return failure === undefined ? this.props.children : <ErrorReportPage error={failure.error} />;
  }
}
