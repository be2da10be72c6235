/*
 * Shows one picture with a delete button, as a list item that needs a list around it.
 */
import { useTranslation } from "react-i18next";
import { IconButton } from "../buttons/IconButton.tsx";
import styles from "./imagePreview.module.css";

export type ImagePreviewTileProps = {
  /** None for the moment that it takes to make one. */
  address: string | undefined;
  /**
   * Describes the picture and also names the delete button, so it should tell the tiles of a list
   * apart.
   */
  alt: string;
  onRemove: () => void;
  isDisabled?: boolean | undefined;
};

export function ImagePreviewTile({ address, alt, onRemove, isDisabled = false }: ImagePreviewTileProps) {
  const { t } = useTranslation();
  return (
    <li className={styles.tile}>
      <img src={address} alt={alt} />
      <IconButton
        iconName="delete"
        $size="small"
        aria-label={t("RemoveNamed", { name: alt })}
        className={styles.remove}
        isDisabled={isDisabled}
        onPress={onRemove}
      />
    </li>
  );
}
