/*
 * Draws a tile in one of two shapes: a picture with buttons, or an invitation with a label and a
 * description. The address that it works out decides the shape, and presses go to the caller's
 * handlers. The drag handlers and the error belong to both shapes, so a picture can be dropped on
 * a filled tile and a refusal is seen there.
 */
import { type HTMLAttributes, type ReactNode, useId } from "react";
import { useTranslation } from "react-i18next";
import { Button } from "../buttons/Button.tsx";
import { SolidButton } from "../buttons/SolidButton.tsx";
import { FieldError } from "../fields/FieldError.tsx";
import { Icon } from "../icons/Icon.tsx";
import { Text } from "../typography/Text.tsx";
import { ImageCard } from "./ImageCard.tsx";
import styles from "./imageUploader.module.css";

export type ImageUploadTileProps = {
  /** A picture is being dragged over the tile. */
  active?: boolean | undefined;
  /** Of the picture that was picked. */
  imageUrl?: string | undefined;
  /** Of the picture that is stored already. */
  defaultImageUrl?: string | null | undefined;
  onImageUpload: () => void;
  /**
   * Called by the edit button on a shown picture, whereas a press on the tile itself calls
   * `onImageUpload`. This lets the caller tell replacing from adding.
   */
  onImageUpdate: () => void;
  /** Without it the picture that is shown cannot be removed. */
  onImageRemove?: (() => void) | undefined;
  dragProps?: HTMLAttributes<HTMLElement>;
  label?: ReactNode;
  description?: ReactNode;
  hidePreview?: boolean | undefined;
  errorMessage?: ReactNode;
};

/** The picture of a record, or the invitation to pick one. */
export function ImageUploadTile(props: ImageUploadTileProps) {
  const { active, defaultImageUrl, onImageUpload, dragProps, label, description, hidePreview } = props;
  const error = props.errorMessage && <FieldError role="alert">{props.errorMessage}</FieldError>;
  const { t } = useTranslation();
  const labelId = useId();
  // The picked picture goes before the stored one. An empty address counts as none, as does
  // `null`. With `hidePreview` the tile stays an invitation whatever addresses are passed.
  const address = hidePreview ? undefined : props.imageUrl || defaultImageUrl;
  if (address) {
    // The `aria-label` of the card says what a press does, so the picture has an empty `alt` and
    // is not announced as well.
    return (
      <ImageCard {...dragProps} onClick={onImageUpload} aria-label={t("ReplacePicture")}>
        <img src={address} alt="" className={styles.picture} />
        <div className={styles.actions}>
          {props.onImageRemove && (
            <SolidButton
              $size="small"
              iconName="delete"
              aria-label={t("RemovePicture")}
              onPress={props.onImageRemove}
            />
          )}
          <Button $size="small" iconName="edit" aria-label={t("Replace")} onPress={props.onImageUpdate} />
        </div>
        {error}
      </ImageCard>
    );
  }
  return (
    <ImageCard
      {...dragProps}
      className={styles.invitation}
      state={active ? "active" : "normal"}
      aria-labelledby={labelId}
      onClick={onImageUpload}
    >
      <div className={styles.title}>
        <Icon iconName="image" />
        <Text id={labelId} className={styles.inherited}>
          {label}
        </Text>
      </div>
      <Text $preset="subtitle" className={styles.centred}>
        {description}
      </Text>
      {error}
    </ImageCard>
  );
}
