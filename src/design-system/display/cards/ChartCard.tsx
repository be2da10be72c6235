import type { ReactNode } from "react";
import { useContainerSize } from "../../buttons/useContainerSize.ts";
import type { IconName } from "../../icons/ICON_REGISTRY.ts";
import { Icon } from "../../icons/Icon.tsx";
import { Stack } from "../../layout/Stack.tsx";
import { Text } from "../../typography/Text.tsx";
import styles from "./ChartCard.module.css";
import { DataCard } from "./DataCard.tsx";

export type ChartCardProps = {
  title?: ReactNode;
  /** In place of the title. */
  titleSlot?: ReactNode;
  subtitle?: ReactNode;
  iconName?: IconName;
  headerActions?: ReactNode;
  /** Draws the chart for a height in px, which is 100 at least. */
  children: (height: number) => ReactNode;
  footer?: ReactNode;
};

export function ChartCard(props: ChartCardProps) {
  const { title, titleSlot, subtitle, iconName, headerActions, children, footer } = props;
  const { containerRef, containerSize } = useContainerSize();
  return (
    <DataCard
      header={
        (title || titleSlot || subtitle || iconName) && (
          <>
            <Stack $size="S_25">
              <Stack $direction="horizontal" $size="S_100" style={{ alignItems: "center" }}>
                <Icon iconName={iconName} />
                {titleSlot ?? (title && <Text $preset="h4">{title}</Text>)}
              </Stack>
              {subtitle && <Text $preset="pSmall">{subtitle}</Text>}
            </Stack>
            {headerActions}
          </>
        )
      }
      footer={footer}
    >
      <div ref={containerRef} className={styles.area}>
        {/* Takes no part in the height of the area, which would grow with its chart otherwise. */}
        <div className={styles.chart}>{containerSize.height > 0 && children(containerSize.height)}</div>
      </div>
    </DataCard>
  );
}
