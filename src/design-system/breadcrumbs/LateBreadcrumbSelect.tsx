import { lazy, type ReactNode, Suspense } from "react";
import type { BreadcrumbSelectProps } from "./BreadcrumbSelect.tsx";

/** Few trails have one, and it brings all that lists of options need. */
const BreadcrumbSelect = lazy(async () => ({
  default: (await import("./BreadcrumbSelect.tsx")).BreadcrumbSelect,
}));

export interface LateBreadcrumbSelectProps extends BreadcrumbSelectProps {
  /** Stands there until the options can be chosen. */
  label: ReactNode;
}

export const LateBreadcrumbSelect = ({ label, ...select }: LateBreadcrumbSelectProps) => (
  <Suspense fallback={label}>
    <BreadcrumbSelect {...select} />
  </Suspense>
);
