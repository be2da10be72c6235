import clsx from "clsx";
import type { CSSProperties } from "react";
import type { EventTileProps } from "../../records/calendar/eventTiles.ts";
import styles from "./tile.module.css";

/** The class of a block in a booking's colour, with a text that can be read on it. */
export const paintTile = ({ disabled, isBlocker }: EventTileProps, isPast = false): string =>
  clsx(styles.tile, isPast && styles.past, disabled && styles.cancelled, isBlocker && styles.blocker);

export const colorOfTile = ({ allServicesColorCode: [color] }: EventTileProps) =>
  ({ "--tile-color": color }) as CSSProperties;

export const hasStarted = ({ event }: EventTileProps, now: number): boolean => (event.startTime ?? 0) < now;
