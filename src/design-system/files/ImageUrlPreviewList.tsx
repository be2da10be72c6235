import { useTranslation } from "react-i18next";
import { ImagePreviewTile } from "./ImagePreviewTile.tsx";
import styles from "./imagePreview.module.css";

export type ImageUrlPreviewListProps = {
  /** Their addresses. */
  images: readonly string[];
  /** Called with the position of the picture. */
  handleRemoveImage: (position: number) => void;
  /** None can be removed. */
  isDisabled?: boolean | undefined;
};

/** Pictures that are stored already. */
export function ImageUrlPreviewList({ images, handleRemoveImage, isDisabled }: ImageUrlPreviewListProps) {
  const { t } = useTranslation();
  return (
    <ul className={styles.row}>
      {images.map((address, position) => (
        <ImagePreviewTile
          key={address}
          address={address}
          alt={t("StoredPicture", { position: position + 1 })}
          isDisabled={isDisabled}
          onRemove={() => handleRemoveImage(position)}
        />
      ))}
    </ul>
  );
}
