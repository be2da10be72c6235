import { type ComponentType, createContext, useContext } from "react";
import { useTranslation } from "react-i18next";
import type { BoardWidget, WidgetRegistry } from "../../../design-system/board/boardWidgets.ts";
import { InfoCard } from "../../../design-system/display/cards/InfoCard.tsx";
import { EmptyState } from "../../../design-system/display/EmptyState.tsx";
import type { IconName } from "../../../design-system/icons/ICON_REGISTRY.ts";
import { Skeleton } from "../../../design-system/loader/Skeleton.tsx";
import styles from "./reportWidgets.module.css";

export interface ReportWidget {
  icon: IconName;
  /** Text keys, for the palette and the card. */
  title: string;
  description?: string;
  /** Where the card says something else than the palette. */
  card?: { title: string; description?: string };
  /** Columns, rows, and the fewest rows. */
  size: readonly [columns: number, rows: number, fewestRows: number];
  /** What the card holds. It is drawn only when the report has its figures. */
  content: ComponentType;
  /** Stands at the end of the card's title. */
  titleEnd?: ComponentType;
  /** Stands after the card's description, once the figures are there. */
  descriptionEnd?: ComponentType;
  /** The content is a card itself. */
  isCard?: boolean;
}

type FiguresState = "awaited" | "missing" | "known";

/** Whether the report has its figures. */
export const FiguresStateContext = createContext<FiguresState>("known");

/** By id, which devices store: it never changes. */
export const createReportWidgets = (widgets: Readonly<Record<string, ReportWidget>>): WidgetRegistry =>
  Object.fromEntries(
    Object.entries(widgets).map(([id, widget]): [string, BoardWidget] => {
      const { icon, title, description, size } = widget;
      const [defaultColumnSpan, defaultRowSpan, minRowSpan] = size;
      return [
        id,
        {
          id,
          definition: { defaultColumnSpan, defaultRowSpan, minRowSpan },
          data: {
            icon,
            title,
            ...(description && { description }),
            content: () => <ReportWidgetCard widget={widget} />,
          },
        },
      ];
    }),
  );

function ReportWidgetCard({ widget }: { widget: ReportWidget }) {
  const { content: Content, titleEnd: TitleEnd, descriptionEnd: DescriptionEnd } = widget;
  const { title, description } = widget.card ?? widget;
  const { t } = useTranslation();
  const state = useContext(FiguresStateContext);
  if (widget.isCard && state === "known") return <Content />;
  return (
    <InfoCard
      title={
        <span className={styles.title}>
          {t(title)}
          {TitleEnd && <TitleEnd />}
        </span>
      }
      description={
        (description || DescriptionEnd) && (
          <>
            {description && t(description)} {DescriptionEnd && state === "known" && <DescriptionEnd />}
          </>
        )
      }
    >
      <div className={styles.content}>
        {state === "known" && <Content />}
        {state === "awaited" && <Skeleton expand />}
        {state === "missing" && <EmptyState>{t("ReportWithoutFigures")}</EmptyState>}
      </div>
    </InfoCard>
  );
}
