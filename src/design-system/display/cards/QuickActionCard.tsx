/*
 * Fills a DataCard with a title and content, and puts an icon and a small button for one action
 * into its header.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { IconButton } from "../../buttons/IconButton.tsx";
import type { IconName } from "../../icons/ICON_REGISTRY.ts";
import { Icon } from "../../icons/Icon.tsx";
import { Text } from "../../typography/Text.tsx";
import { DataCard } from "./DataCard.tsx";

export type QuickActionCardProps = {
  title?: string;
  iconName?: IconName;
  children?: ReactNode;
  onAction?: (() => void) | undefined;
  actionIconName?: IconName;
};

/**
 * The title belongs to the body, so a title alone brings no header. The button shows only an icon,
 * so it borrows the title as its accessible name, or the translated "Open" where there is none.
 */
export function QuickActionCard(props: QuickActionCardProps) {
  const { title, iconName, children, onAction, actionIconName = "forward" } = props;
  const { t } = useTranslation();
  return (
    <DataCard
      header={
        (iconName || onAction) && (
          <>
            <Icon iconName={iconName} size="small" />
            {onAction && (
              <IconButton
                iconName={actionIconName}
                $size="small"
                aria-label={title ?? t("Open")}
                onPress={onAction}
              />
            )}
          </>
        )
      }
    >
      {title && <Text $preset="h4">{title}</Text>}
      {children}
    </DataCard>
  );
}
