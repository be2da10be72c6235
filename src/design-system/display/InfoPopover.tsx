/*
 * An icon button that opens a card with an optional title above a description. PopoverTrigger
 * handles opening and closing, and the sizes and placement fall back to defaults that suit a small
 * icon beside a text.
 */
import type { CSSProperties, ReactNode } from "react";
import type { Placement } from "react-aria/useOverlayPosition";
import { useTranslation } from "react-i18next";
import type { ButtonSize } from "../buttons/ButtonProps.ts";
import { IconButton } from "../buttons/IconButton.tsx";
import { Stack } from "../layout/Stack.tsx";
import { PopoverCard } from "../popovers/PopoverCard.tsx";
import { PopoverTrigger } from "../popovers/PopoverTrigger.tsx";
import { Text } from "../typography/Text.tsx";

export type InfoPopoverProps = {
  /**
   * Serves twice: as the heading of the card and as the accessible name of the button, which has
   * no words of its own. Without it the button takes the general "MoreInformation" text and the
   * card holds the description alone.
   */
  title?: string;
  description: ReactNode;
  placement?: Placement;
  size?: ButtonSize;
  maxWidth?: CSSProperties["maxWidth"];
};

/** An icon that explains what stands beside it. */
export function InfoPopover(props: InfoPopoverProps) {
  const { title, description, placement = "top", size = "small", maxWidth = "280px" } = props;
  const { t } = useTranslation();
  return (
    <PopoverTrigger
      placement={placement}
      trigger={<IconButton iconName="info" $size={size} aria-label={title ?? t("MoreInformation")} />}
    >
      <PopoverCard maxWidth={maxWidth}>
        <Stack $size="S_50">
          {title && (
            <Text $preset="h5" $colorTheme="brand">
              {title}
            </Text>
          )}
          <Text $preset="pSmall" $colorTheme="subtle">
            {description}
          </Text>
        </Stack>
      </PopoverCard>
    </PopoverTrigger>
  );
}
