import clsx from "clsx";
import type { CSSProperties, ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { IconButton } from "../../buttons/IconButton.tsx";
import type { IconName } from "../../icons/ICON_REGISTRY.ts";
import { Icon } from "../../icons/Icon.tsx";
import { Text } from "../../typography/Text.tsx";
import { DataCard } from "./DataCard.tsx";
import styles from "./StatCard.module.css";

export type StatCardProps = {
  value: ReactNode;
  label: string;
  sublabel?: ReactNode;
  iconName?: IconName;
  /** Needs `onQuickAction` as well. */
  quickActionIconName?: IconName;
  onQuickAction?: () => void;
  footer?: ReactNode;
  backgroundColor?: CSSProperties["background"];
  /** Whether the background is dark or light; without it the card follows the page. */
  theme?: "dark" | "light";
  onCardPress?: () => void;
  /** For a card that is higher than it needs to be: the figure stands at its foot. */
  isSpacious?: boolean;
};

/** One figure and what it counts. */
export function StatCard(props: StatCardProps) {
  const { label, sublabel, iconName, quickActionIconName, onQuickAction, theme, onCardPress } = props;
  const { t } = useTranslation();
  return (
    <DataCard
      className={clsx(theme && styles[theme], props.isSpacious && styles.spacious)}
      style={{ background: props.backgroundColor, "--letters": countLetters(props.value) } as CSSProperties}
      onPress={onCardPress}
      aria-label={onCardPress && label}
      header={
        (iconName || (quickActionIconName && onQuickAction)) && (
          <>
            <Icon
              iconName={iconName}
              size={props.isSpacious ? "medium" : "small"}
              color={props.isSpacious && !theme ? "brand" : undefined}
            />
            {quickActionIconName && onQuickAction && (
              <IconButton
                className={styles.action}
                iconName={quickActionIconName}
                $size="small"
                aria-label={`${t("Open")}: ${label}`}
                onPress={onQuickAction}
              />
            )}
          </>
        )
      }
      footer={props.footer}
    >
      <Text $preset="h1" className={styles.value}>
        {props.value}
      </Text>
      <Text $preset={props.isSpacious ? "p" : "subtitle"}>{label}</Text>
      {sublabel && <Text $preset="pSmall">{sublabel}</Text>}
    </DataCard>
  );
}

/** A figure that is not there yet is as long as a short one. */
const countLetters = (value: ReactNode) =>
  typeof value === "string" || typeof value === "number" ? String(value).length : 1;
