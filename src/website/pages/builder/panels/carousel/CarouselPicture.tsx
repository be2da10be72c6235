/*
 * Draws one carousel picture with a handle for sorting and a button to remove it. `useSortEntry`
 * links it to the surrounding sort area by its id; its box props go on the whole tile and its
 * handle props on the handle alone. Changes to the list are left to the parent.
 */
import clsx from "clsx";
import { useTranslation } from "react-i18next";
import { IconButton } from "../../../../../design-system/buttons/IconButton.tsx";
import { SortHandle } from "../../../../../design-system/lists/SortHandle.tsx";
import { useSortEntry } from "../../../../../design-system/lists/useSortEntry.ts";
import styles from "../pictures/pictures.module.css";

/**
 * `id` has to be the one listed in the `ids` of the sort area, while `address` is what the image
 * loads and may be a preview.
 */
export interface CarouselPictureProps {
  id: string;
  /** Counted from 1. */
  place: number;
  /**
   * Used for the image alone, so it can change without the entry losing its place in the sorting.
   */
  address: string;
  onRemove: () => void;
}

export function CarouselPicture({ id, place, address, onRemove }: CarouselPictureProps) {
  const { t } = useTranslation();
  const { isDragging, boxProps, handleProps } = useSortEntry(id);
  return (
    <div {...boxProps} className={clsx(styles.picture, isDragging && styles.dragged)}>
      <img src={address} alt={`${t("CarouselImage")} ${place}`} />
      <div className={styles.tools}>
        <SortHandle {...handleProps} place={place} />
        <IconButton
          iconName="delete"
          $size="small"
          extraTouchPadding
          aria-label={t("Remove")}
          onPress={onRemove}
        />
      </div>
    </div>
  );
}
