/*
 * Shows an uploader with the pictures below it and keeps no state of its own. Picked files go out
 * through onPicked; the caller stores them and passes back the finished pictures as children and
 * the number still on their way as running. The uploader's own preview is hidden, because the grid
 * already shows each picture.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { withKeys } from "../../../../../core/values/withKeys.ts";
import { Card } from "../../../../../design-system/cards/Card.tsx";
import { ImageUploader } from "../../../../../design-system/files/ImageUploader.tsx";
import { Skeleton } from "../../../../../design-system/loader/Skeleton.tsx";
import { Text } from "../../../../../design-system/typography/Text.tsx";
import styles from "./pictures.module.css";

export interface PicturePickerProps {
  onPicked: (files: File[]) => void;
  /** How many uploads are under way. */
  running: number;
  /** Says that there are no pictures. */
  emptyText: string;
  /** One for each picture. */
  children: ReactNode[];
}

/** Takes pictures, and shows those that are there below. */
export function PicturePicker({ onPicked, running, emptyText, children }: PicturePickerProps) {
  // The empty text needs both numbers to be 0. With no picture and 2 uploads under way the sum is
  // 2, so the grid appears with two placeholders.
  const { t } = useTranslation();
  return (
    <Card
      variant="top-media"
      mediaSlot={
        <ImageUploader
          mode="multiple"
          hidePreview
          label={t("UploadImages")}
          description={t("ImageUploadHint")}
          onChange={onPicked}
        />
      }
    >
      {children.length + running === 0 ? (
        <Text $colorTheme="subtle">{emptyText}</Text>
      ) : (
        <div className={styles.grid}>
          {children}
          {withKeys(new Array(running).fill("running"), String).map(([key]) => (
            <Skeleton key={key} skeletonMinHeight={120} />
          ))}
        </div>
      )}
    </Card>
  );
}
