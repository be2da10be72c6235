/*
 * Lays out a catalogue card: picture, name, tags and status badge in the header, then the
 * description and the cells. The options of the surrounding collection decide two things: which
 * fields are visible, by column id, and how dense the card is, by display mode. Both are worked
 * out before the markup, which then only checks what is left to show.
 */
import clsx from "clsx";
import type { ReactElement } from "react";
import { useTranslation } from "react-i18next";
import type { TagLabel } from "../../../contracts/records/Tag.ts";
import { Badge } from "../../design-system/badges/Badge.tsx";
import { BadgeContainer } from "../../design-system/badges/BadgeContainer.tsx";
import { CARD_GRID_SIZE } from "../../design-system/collection/logic/CARD_GRID_SIZE.ts";
import type { CardOptions } from "../../design-system/collection/table/CollectionForm.ts";
import { Icon } from "../../design-system/icons/Icon.tsx";
import { PictureOrMark } from "../../design-system/media/PictureOrMark.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import { findStatusBadge } from "./CATALOGUE_STATUS_BADGES.ts";
import styles from "./CatalogueCard.module.css";

export interface CatalogueCardContentProps {
  name: string;
  imageUrl?: string | undefined;
  colorCode?: string | undefined;
  /**
   * Any string is accepted; one that findStatusBadge does not know gives no badge.
   */
  status?: string | undefined;
  /** Plain text. */
  description?: string | undefined;
  tags?: readonly TagLabel[] | undefined;
  /** `CatalogueCardCell`s, each with its key. */
  cells?: readonly ReactElement[];
  /**
   * Without options every field that has a value is shown, at medium density.
   */
  options?: Partial<CardOptions>;
}

/** What a card of the catalogue shows of its record; a field goes with its column. */
export function CatalogueCardContent(props: CatalogueCardContentProps) {
  // The cells are shown as they come, without a check of their columns, so the caller has to leave
  // out those of hidden ones.
  const { name, imageUrl, colorCode, description, cells = [], options } = props;
  const { t } = useTranslation();
  // Only an explicit false hides a field. Missing options and columns that are not listed count as
  // visible, so { tags: false } hides the tags and nothing else.
  const shows = (columnId: string) => options?.columnVisibility?.[columnId] !== false;
  const isCompact = options?.displayMode === CARD_GRID_SIZE.COMPACT;
  const isComfortable = options?.displayMode === CARD_GRID_SIZE.COMFORTABLE;
  // Limits the name and the description alike: one line when compact, two in the other modes or
  // without a mode.
  const lines = isCompact ? 1 : 2;
  // Hiding either of the two columns removes the tags. Those without a label are dropped, as they
  // would give empty badges.
  const tags = shows("tagsFull") && shows("tags") ? (props.tags ?? []).filter(({ label }) => label) : [];
  const badge = shows("status") ? findStatusBadge(props.status) : undefined;
  // Used in two places: alone when there is no image address, and as the child of PictureOrMark
  // when there is one. The colour is a left border of this element, so "red" becomes "3px solid
  // red", and without a code there is no border.
  const mark = (
    <div className={styles.picture} style={colorCode ? { borderLeft: `3px solid ${colorCode}` } : {}}>
      <Icon iconName="image" color="subtle" size={isCompact ? "small" : "medium"} />
    </div>
  );

  // A compact card has room for the badge's icon only, so the span around it carries the
  // translated label for screen readers. In the other modes the whole badge is spread first and
  // size comes after it, so "xsmall" replaces the "small" of the table. Tags use their label as
  // key when the id is empty.
  return (
    <div className={clsx(styles.card, isCompact && styles.compact, isComfortable && styles.comfortable)}>
      <div className={styles.header}>
        {shows("imageUrl") &&
          (imageUrl ? (
            <PictureOrMark className={styles.picture} address={imageUrl} name={name}>
              {mark}
            </PictureOrMark>
          ) : (
            mark
          ))}
        <div className={styles.title}>
          <Text $preset={isComfortable ? "h4" : "h5"} $clampTextRow={lines}>
            {name}
          </Text>
          {tags.length > 0 && (
            <BadgeContainer>
              {tags.map(({ tagId, label }) => (
                <Badge key={tagId || label} preset="neutral" size="xsmall" label={label} />
              ))}
            </BadgeContainer>
          )}
        </div>
        {badge &&
          (isCompact ? (
            <span role="img" aria-label={t(badge.i18nLabel)}>
              <Badge preset={badge.preset} iconName={badge.iconName} size="xsmall" />
            </span>
          ) : (
            <Badge {...badge} size="xsmall" />
          ))}
      </div>
      {shows("description") && description && (
        <Text $preset={isCompact ? "pSmall" : "subtitle"} $colorTheme="subtle" $clampTextRow={lines}>
          {description}
        </Text>
      )}
      {cells.length > 0 && <div className={styles.cells}>{cells}</div>}
    </div>
  );
}
