/*
 * Shows one picture at a time by shifting a track that holds all of them. The chosen position is
 * the only state here: arrows and swipes change it through move, thumbnails set it directly.
 * During a drag the offset from useSwipe is added to the shift and the animation is off, so the
 * track stays under the finger. A single picture gets no controls, and an empty list gets a text
 * in a frame of the same shape.
 */
import clsx from "clsx";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { GlassButton } from "../buttons/GlassButton.tsx";
import { Text } from "../typography/Text.tsx";
import type { CarouselImage } from "./CarouselImage.ts";
import { CarouselThumbnails } from "./CarouselThumbnails.tsx";
import styles from "./ImageCarousel.module.css";
import { useSwipe } from "./useSwipe.ts";

export type ImageCarouselProps = {
  images: readonly CarouselImage[];
  showThumbnails?: boolean | undefined;
  /** As "4/3". */
  aspectRatio?: string | undefined;
  hasBorderRadius?: boolean | undefined;
  className?: string | undefined;
};

/** Pictures to leaf through by finger, mouse or keyboard; after the last comes the first. */
export function ImageCarousel(props: ImageCarouselProps) {
  const { images, showThumbnails, aspectRatio = "1/1", hasBorderRadius, className } = props;
  const { t } = useTranslation();
  const [chosen, setChosen] = useState(0);
  const count = images.length;
  // The list can shrink while a later picture is chosen: position 2 with one picture left becomes
  // 0. For an empty list this is -1, which is not drawn, as the empty case returns earlier.
  const index = Math.min(chosen, count - 1);
  // Adding count keeps the remainder from going negative: of three pictures, a step back from 0
  // gives (0 - 1 + 3) % 3 = 2. It counts from index and not from chosen, so the step starts at the
  // picture on screen.
  const move = (step: number) => setChosen((index + step + count) % count);
  const { offset, isDragging, swipeProps } = useSwipe(move);
  const hasMany = count > 1;
  const viewport = {
    className: clsx(styles.viewport, hasBorderRadius && styles.rounded, hasMany && styles.movable),
    style: { aspectRatio },
  };

  // This return has to stay below the hooks, which React needs in the same order on each render.
  if (count === 0) {
    return (
      <div className={className}>
        <div {...viewport}>
          <Text className={styles.none}>{t("NoImages")}</Text>
        </div>
      </div>
    );
  }
  // The third picture dragged 30 px to the left gives calc(-200% + -30px). The others stay in the
  // track but are hidden from screen readers. The arrows lie inside the swiped area; a plain press
  // on one is a swipe of 0 px, too short to count as a second step.
  return (
    <div className={className}>
      <div {...viewport} {...(hasMany && swipeProps)}>
        <div
          className={clsx(styles.track, !isDragging && styles.animated)}
          style={{ translate: `calc(${-100 * index}% + ${offset}px)` }}
        >
          {images.map(({ src, alt }, position) => (
            <img
              key={src}
              src={src}
              alt={alt}
              aria-hidden={position !== index}
              draggable={false}
              loading={position === 0 ? "eager" : "lazy"}
            />
          ))}
        </div>
        {hasMany && (
          <>
            <div className={styles.arrows}>
              <GlassButton
                iconName="chevronLeft"
                $size="small"
                aria-label={t("PreviousPicture")}
                onPress={() => move(-1)}
              />
              <GlassButton
                iconName="chevronRight"
                $size="small"
                aria-label={t("NextPicture")}
                onPress={() => move(1)}
              />
            </div>
            <div className={styles.counter}>
              {index + 1}/{count}
            </div>
          </>
        )}
      </div>
      {showThumbnails && hasMany && <CarouselThumbnails images={images} index={index} onChosen={setChosen} />}
    </div>
  );
}
