/*
 * Shows one attachment as a tile with a thumbnail, its name and size, and a button to remove it.
 * The state comes wholly from the attachment: its type picks the picture, its status the cover
 * over it and whether it can be opened. Opening and removing go by the owner's handlers, except
 * that a preview opens in a new tab when no handler is given.
 */
import clsx from "clsx";
import { useTranslation } from "react-i18next";
import { PressArea } from "../../behaviour/PressArea.tsx";
import { SolidButton } from "../../buttons/SolidButton.tsx";
import type { IconName } from "../../icons/ICON_REGISTRY.ts";
import { Icon } from "../../icons/Icon.tsx";
import { Spinner } from "../../loader/Spinner.tsx";
import { InlineText } from "../../typography/InlineText.tsx";
import type { ComposerAttachment } from "./ComposerAttachment.ts";
import styles from "./composer.module.css";
import { formatFileSize } from "./formatFileSize.ts";

export interface AttachmentPreviewProps {
  attachment: ComposerAttachment;
  /**
   * Gets the id alone. The button is missing without this handler, and also while the tile is
   * disabled.
   */
  onRemove?: ((id: string) => void) | undefined;
  /** Without it the file opens in a new tab. */
  onPreview?: ((attachment: ComposerAttachment) => void) | undefined;
  isDisabled?: boolean | undefined;
}

export function AttachmentPreview({ attachment, onRemove, onPreview, isDisabled }: AttachmentPreviewProps) {
  const { t } = useTranslation();
  const { id, file, type, status, previewUrl } = attachment;
  const isShown = type === "image" || type === "video";
  // Opening needs an image or a video, something to open it with, and an upload that is neither
  // running nor failed. A photo with a previewUrl and no status can be opened; the same photo with
  // "uploading" cannot, and a PDF never can.
  const canOpen = isShown && (onPreview || previewUrl) && status !== "uploading" && status !== "failed";
  // The owner's handler comes first. The new tab is reached only without one, and then canOpen has
  // made sure that there is a previewUrl.
  const openPreview = () =>
    onPreview ? onPreview(attachment) : window.open(previewUrl, "_blank", "noopener,noreferrer");
  return (
    <div className={clsx(styles.tile, status === "failed" && styles.failed)} title={file.name}>
      {canOpen ? (
        <PressArea className={styles.thumbnail} aria-label={file.name} onPress={openPreview}>
          <Thumbnail {...attachment} />
        </PressArea>
      ) : (
        <div className={styles.thumbnail}>
          <Thumbnail {...attachment} />
        </div>
      )}
      <div className={styles.fileTexts}>
        <InlineText $preset="pSmall">{file.name}</InlineText>
        <InlineText $preset="pSmall" $colorTheme="subtle">
          {formatFileSize(file.size)}
        </InlineText>
      </div>
      {onRemove && !isDisabled && (
        <SolidButton
          $size="small"
          $color="neutral"
          className={styles.remove}
          iconName="close"
          aria-label={t("RemoveAttachment")}
          onPress={() => onRemove(id)}
        />
      )}
    </div>
  );
}

/**
 * Used when there is no preview to show. Types outside the table, "file" among them, fall back to
 * the document icon.
 */
const ICON_OF: Record<string, IconName> = { image: "image", video: "video" };

/**
 * Draws the preview or an icon, and the cover on top of it. The picture's alt is empty because the
 * tile already shows the file's name.
 */
function Thumbnail({ type, status, previewUrl }: ComposerAttachment) {
  // A spinner for "uploading", an error icon for "failed". For any other status, or none, this is
  // false and no cover is drawn. The preview below it is drawn in each case.
  const cover =
    status === "uploading" ? (
      <Spinner color="brand" />
    ) : (
      status === "failed" && <Icon iconName="error" size="small" color="danger" />
    );
  return (
    <>
      {type === "image" && previewUrl ? (
        <img src={previewUrl} alt="" />
      ) : type === "video" && previewUrl ? (
        <video src={previewUrl} muted preload="metadata" />
      ) : (
        <Icon iconName={ICON_OF[type] ?? "document"} />
      )}
      {cover && <span className={styles.cover}>{cover}</span>}
    </>
  );
}
