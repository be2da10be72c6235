/*
 * Draws one booking as a button placed absolutely by px from the top and by a share of its
 * column's width. Its height and the room the caller grants together decide how much is shown,
 * from a bare name up to the full time, services and badges. A press hands back the tile and its
 * element.
 */
import clsx from "clsx";
import { memo } from "react";
import { describeTile, type EventTileProps } from "../../../records/calendar/eventTiles.ts";
import { BookingTileBadges } from "../../../widgets/display/BookingTileBadges.tsx";
import type { TileColors } from "../tileColors.ts";
import { paintTile } from "../tileLooks.ts";
import styles from "./grid.module.css";

export interface WeekEventTileProps {
  tile: EventTileProps;
  top: number;
  height: number;
  /**
   * Counts from 0 and stays below totalColumns, the number of tiles that share the width.
   */
  columnIndex: number;
  totalColumns: number;
  /** How much a tile of that width has room for. */
  room: "name" | "start" | "all";
  /**
   * Spread before the position in the style, so top, height, left and width win over an entry of
   * the same name.
   */
  colors: TileColors;
  isSelected: boolean;
  /** By the line of the present time. */
  isCrossed: boolean;
  showBadges: boolean;
  onPress(tile: EventTileProps, element: HTMLElement): void;
}

/** The heights, in px, from which a tile has room for more. */
const ONE_LINE = 10;
/**
 * Below this a tile is flat, and with room for just the name it is not set upright.
 */
const TWO_LINES = 32;
/**
 * From here a tile with all the room shows its full time instead of the start, and one with room
 * for the start gets its badges.
 */
const BADGES_BELOW = 56;
/**
 * From here a tile counts as tall, which also lets TimeGrid mark it when the upper edge cuts it.
 */
const WRAPPED_LINES = 88;

/**
 * memo compares props by identity, so tile, colors and onPress should keep their references while
 * nothing changes, or the whole week is drawn again.
 */
export const WeekEventTile = memo(function WeekEventTile(props: WeekEventTileProps) {
  const { tile, top, height, columnIndex, totalColumns, room, colors, showBadges } = props;
  const isFlat = height < TWO_LINES;
  const isTall = height >= WRAPPED_LINES;
  // Most tiles of a full week are this narrow, and an element in each would slow its drawing.
  const uprightName =
    isTall || props.isCrossed ? (
      <span className={styles.uprightName}>{tile.smallTitleName}</span>
    ) : (
      tile.smallTitleName
    );
  // Index 1 of 4 gives a left of 25% and a width of 25% less 2 px, which leaves a gap to the
  // neighbour.
  return (
    <button
      type="button"
      data-tile={tile.key}
      title={describeTile(tile)}
      className={clsx(
        paintTile(tile),
        styles.event,
        room === "name" && (isFlat ? styles.narrow : styles.upright),
        room === "start" && styles.narrow,
        isFlat && styles.flat,
        height < ONE_LINE && styles.sliver,
        room === "all" && !isFlat && height < BADGES_BELOW && styles.low,
        isTall && styles.tall,
        props.isSelected && styles.selected,
        props.isCrossed && styles.crossed,
        props.isCrossed && !tile.isBlocker && styles.plain,
      )}
      style={{
        ...colors,
        top,
        height,
        left: `${(100 * columnIndex) / totalColumns}%`,
        width: `calc(${100 / totalColumns}% - 2px)`,
      }}
      onClick={({ currentTarget }) => props.onPress(tile, currentTarget)}
    >
      {room === "name" ? (
        uprightName
      ) : (
        <>
          <span className={styles.texts}>
            <span className={styles.time}>
              {room === "all" && height >= BADGES_BELOW ? tile.timeStr : tile.startStr}
            </span>{" "}
            <span className={styles.name}>{tile.smallTitleName}</span>{" "}
            <span className={styles.services}>{tile.allServicesName}</span>
          </span>
          {showBadges && (room === "all" || height >= BADGES_BELOW) && (
            <span className={styles.badges}>
              <BookingTileBadges event={tile.event} variant="compact" height={height} />
            </span>
          )}
        </>
      )}
    </button>
  );
});
