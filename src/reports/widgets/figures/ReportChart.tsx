import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { OnceInView } from "../../../design-system/charts/OnceInView.tsx";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import styles from "./figures.module.css";

export interface ReportChartProps {
  isEmpty: boolean;
  /** A chart with the height "100%". */
  children: ReactNode;
}

/** Gives a chart what its card leaves, once somebody gets to it. */
export function ReportChart({ isEmpty, children }: ReportChartProps) {
  const { t } = useTranslation();
  if (isEmpty) return <EmptyState>{t("NoData")}</EmptyState>;
  return (
    <OnceInView height={160}>
      <div className={styles.chart}>
        <div className={styles.drawing}>{children}</div>
      </div>
    </OnceInView>
  );
}
