/*
 * Draws the pictures of a note as a row of small tiles, each of which opens its picture over the
 * whole screen.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { Spinner } from "../../../design-system/loader/Spinner.tsx";
import { FullScreenImageOverlay } from "./FullScreenImageOverlay.tsx";
import styles from "./NoteImages.module.css";
import { useCachedImageUrl } from "./useCachedImageUrl.ts";

export interface NoteImagesProps {
  /** Their addresses. */
  images: readonly string[] | undefined;
}

/**
 * The address serves as key, so it should occur once per note. No pictures means no list at all,
 * not an empty one.
 */
export function NoteImages({ images = [] }: NoteImagesProps) {
  if (images.length === 0) return null;
  return (
    <ul className={styles.row}>
      {images.map((address, index) => (
        <li key={address}>
          <NoteImageTile address={address} index={index} />
        </li>
      ))}
    </ul>
  );
}

/**
 * Each tile keeps its own open state, and the overlay exists only while that is true.
 */
function NoteImageTile({ address, index }: { address: string; index: number }) {
  const { t } = useTranslation();
  const [isOpen, setOpen] = useState(false);
  // Asks for the smaller copy, and the spinner stays until it is known whether there is one.
  // Otherwise the full picture fills the tile.
  const { cachedImageUrl, isLoading } = useCachedImageUrl(address, true);
  return (
    <>
      <button type="button" className={styles.tile} onClick={() => setOpen(true)}>
        {isLoading ? (
          <Spinner size="small" />
        ) : (
          <img src={cachedImageUrl} alt={`${t("Image")} ${index}`} loading="lazy" />
        )}
      </button>
      {isOpen && <FullScreenImageOverlay address={address} close={() => setOpen(false)} />}
    </>
  );
}
