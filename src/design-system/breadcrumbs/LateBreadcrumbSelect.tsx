import type { ReactNode } from "react";
import { useLateModule } from "../behaviour/useLateModule.ts";
import type { BreadcrumbSelectProps } from "./BreadcrumbSelect.tsx";

/** Few trails have one, and it brings all that lists of options need. */
const loadSelect = () => import("./BreadcrumbSelect.tsx");

export interface LateBreadcrumbSelectProps extends BreadcrumbSelectProps {
  /** Stands there until the options can be chosen. */
  label: ReactNode;
}

export function LateBreadcrumbSelect({ label, ...select }: LateBreadcrumbSelectProps) {
  const { module } = useLateModule(loadSelect);
  return module ? <module.BreadcrumbSelect {...select} /> : label;
}
