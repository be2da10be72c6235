import clsx from "clsx";
import { THEME_MODE } from "../../../design-system/theme/THEME_MODE.ts";
import { useActiveTheme } from "../../../design-system/theme/useActiveTheme.ts";
import { PALETTE_HEX } from "../../../design-system/tokens/PALETTE.ts";
import type { EventTileProps } from "../../records/calendar/eventTiles.ts";
import styles from "./tile.module.css";
import { findTileColors } from "./tileColors.ts";

/** The class of a block that stands for a booking. */
export const paintTile = ({ disabled, isBlocker }: EventTileProps): string =>
  clsx(styles.tile, disabled && styles.cancelled, isBlocker && styles.blocker);

/** The booking's colour, with a text that can be read on it. */
export const colorOfTile = ({ allServicesColorCode: [color], disabled }: EventTileProps, fadeInto?: string) =>
  findTileColors({ color, fadeInto, isGreyed: disabled });

/** For a card, which has the colour along its edge. */
export const edgeOfTile = ({ allServicesColorCode: [color] }: EventTileProps) => ({
  borderInlineStartColor: findTileColors({ color }).backgroundColor,
});

/** Answers a tile's colours at that time: one that has begun is faded. */
export function useFadingColors(now: number) {
  const page = useActiveTheme() === THEME_MODE.DARK ? PALETTE_HEX.BLACK : PALETTE_HEX.WHITE;
  return (tile: EventTileProps) => colorOfTile(tile, (tile.event.startTime ?? 0) < now ? page : undefined);
}
