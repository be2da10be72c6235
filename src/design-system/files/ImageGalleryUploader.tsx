/*
 * Draws an add area and a grid of pictures from addresses that the caller supplies, and holds no
 * pictures itself. Pressing the add area asks the caller for more, and a remove button reports its
 * position. So `imageUrls` has to be in the order of the caller's own list, or the wrong picture
 * is removed. The add area carries the drag handlers, so a full gallery can be neither pressed nor
 * dropped on to add more.
 */
import clsx from "clsx";
import type { HTMLAttributes, ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { PressArea } from "../behaviour/PressArea.tsx";
import { FieldError } from "../fields/FieldError.tsx";
import { Icon } from "../icons/Icon.tsx";
import { Text } from "../typography/Text.tsx";
import styles from "./ImageGalleryUploader.module.css";

export type ImageGalleryUploaderProps = {
  /** A picture is being dragged over the add area. */
  active?: boolean | undefined;
  /**
   * Each address is the React key of its tile, so no two may be equal.
   */
  imageUrls: readonly string[];
  onImageUpload: () => void;
  /** Called with the position of the picture. */
  onImageRemove: (position: number) => void;
  dragProps?: HTMLAttributes<HTMLElement>;
  label?: ReactNode;
  description?: ReactNode;
  maxImages?: number | undefined;
  /**
   * Stands outside the add area, so it can still be read when the gallery is full.
   */
  errorMessage?: ReactNode;
};

/** Pictures in a grid, and room for more until there are enough. */
export function ImageGalleryUploader(props: ImageGalleryUploaderProps) {
  const { active, imageUrls, onImageUpload, onImageRemove, dragProps, maxImages = 20 } = props;
  const { t } = useTranslation();
  const count = imageUrls.length;
  // With 20 places and 19 pictures this is 1, which picks the singular text; at 20 pictures it is
  // 0 and the add area goes. More pictures than places make it negative, which hides the area too.
  const remaining = maxImages - count;
  return (
    <div className={styles.gallery}>
      {remaining > 0 && (
        <PressArea
          {...dragProps}
          className={clsx(styles.add, active && styles.active)}
          onPress={onImageUpload}
        >
          <div className={styles.title}>
            <Icon iconName="image" />
            <Text $preset="h3">{props.label}</Text>
          </div>
          <Text $preset="subtitle" $colorTheme="subtle">
            {props.description}
          </Text>
          {count > 0 && (
            <Text $preset="pSmall" $colorTheme="subtle">
              {t(remaining === 1 ? "SlotRemaining" : "SlotsRemaining", { slots: remaining })}
            </Text>
          )}
        </PressArea>
      )}
      {props.errorMessage && <FieldError role="alert">{props.errorMessage}</FieldError>}
      {count > 0 && (
        <>
          <Text className={styles.heading}>{t("UploadedImages", { number: count })}</Text>
          <ul className={styles.grid}>
            {imageUrls.map((address, position) => (
              <li key={address} className={styles.tile}>
                <img src={address} alt={t("GalleryImage", { position: position + 1 })} />
                <button
                  type="button"
                  className={styles.remove}
                  title={t("RemoveImage")}
                  aria-label={t("RemoveNamed", { name: t("GalleryImage", { position: position + 1 }) })}
                  onClick={(event) => {
                    // Keeps the click from React handlers on elements around the gallery, which
                    // might take it for a press of their own.
                    event.stopPropagation();
                    onImageRemove(position);
                  }}
                >
                  ×
                </button>
              </li>
            ))}
          </ul>
        </>
      )}
    </div>
  );
}
