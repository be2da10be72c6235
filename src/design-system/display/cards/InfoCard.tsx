/*
 * Puts an icon, a title and a description into the header of a DataCard and passes body and footer
 * on as they are.
 */
import type { ReactNode } from "react";
import type { IconName } from "../../icons/ICON_REGISTRY.ts";
import { Icon } from "../../icons/Icon.tsx";
import { Stack } from "../../layout/Stack.tsx";
import { Text } from "../../typography/Text.tsx";
import { DataCard } from "./DataCard.tsx";
import styles from "./InfoCard.module.css";

export type InfoCardProps = {
  title?: ReactNode;
  description?: ReactNode;
  iconName?: IconName;
  children?: ReactNode;
  footer?: ReactNode;
};

/**
 * One of title, description and icon is enough for a header. With none of them the condition is
 * falsy, and DataCard then draws no header box at all.
 */
export function InfoCard({ title, description, iconName, children, footer }: InfoCardProps) {
  return (
    <DataCard
      header={
        (title || description || iconName) && (
          <div className={styles.head}>
            <Icon iconName={iconName} size="small" />
            <Stack $size="S_25" className={styles.texts}>
              {title && <Text $preset="h4">{title}</Text>}
              {description && <Text $preset="pSmall">{description}</Text>}
            </Stack>
          </div>
        )
      }
      footer={footer}
    >
      {children}
    </DataCard>
  );
}
