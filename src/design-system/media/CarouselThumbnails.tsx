/*
 * Draws one button per picture and keeps the chosen one scrolled to the middle of the row. It
 * holds no state of its own: a press only reports its position through onChosen, and the parent
 * answers with a new index, which marks the button and moves the row.
 */
import { useEffect, useRef } from "react";
import { useTranslation } from "react-i18next";
import type { CarouselImage } from "./CarouselImage.ts";
import styles from "./ImageCarousel.module.css";

export type CarouselThumbnailsProps = {
  images: readonly CarouselImage[];
  index: number;
  onChosen: (index: number) => void;
};

export function CarouselThumbnails({ images, index, onChosen }: CarouselThumbnailsProps) {
  const { t } = useTranslation();
  const row = useRef<HTMLDivElement>(null);

  // The buttons are direct children of the row in the order of the images, so the index of a
  // picture is also that of its button. An index without a button scrolls nothing.
  useEffect(() => {
    const thumbnail = row.current?.children[index];
    if (!(thumbnail instanceof HTMLElement)) return;
    const { offsetLeft, offsetWidth } = thumbnail;
    // A thumbnail 60 px wide at 300 in a row 200 px wide scrolls to 300 - (200 - 60) / 2 = 230,
    // which leaves 70 px on either side. Near the ends the browser stops at the edge by itself.
    row.current?.scrollTo({ left: offsetLeft - (row.current.clientWidth - offsetWidth) / 2 });
  }, [index]);

  return (
    <div ref={row} className={styles.thumbnails}>
      {images.map(({ src, alt }, position) => (
        <button
          key={src}
          type="button"
          className={styles.thumbnail}
          aria-label={alt || t("PictureOfMany", { number: position + 1, count: images.length })}
          aria-current={position === index}
          onClick={() => onChosen(position)}
        >
          <img src={src} alt="" draggable={false} loading="lazy" />
        </button>
      ))}
    </div>
  );
}
