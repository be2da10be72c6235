/*
 * Draws one file as a card: a clickable picture or a plain tile with its name, then size, date,
 * purpose and perhaps a delete button. What to show is worked out from the asset alone, except for
 * the address, which comes from outside. Clicks are handed to the owner with the asset, so the
 * card keeps no state.
 */
import { useTranslation } from "react-i18next";
import type { MediaAsset } from "../../../contracts/records/MediaAsset.ts";
import { useDateLanguage } from "../../core/time/useDateLanguage.ts";
import { useTimeZone } from "../../core/time/useTimeZone.ts";
import { writeInstant } from "../../core/time/writeInstant.ts";
import { Badge } from "../../design-system/badges/Badge.tsx";
import { IconButton } from "../../design-system/buttons/IconButton.tsx";
import { Card } from "../../design-system/cards/Card.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import { formatStorageSize } from "../records/formatStorageSize.ts";
import { getAssetName } from "../records/getAssetName.ts";
import { MEDIA_PURPOSE_OPTIONS } from "../records/MEDIA_PURPOSE_OPTIONS.ts";
import styles from "./MediaAssetCard.module.css";

/** As high as its neighbours. */
const IN_ROW = { height: "100%" };

export interface MediaAssetCardProps {
  asset: MediaAsset;
  /** Where the file can be seen. */
  resolvedUrl: string | undefined;
  /** Shows a picture as large as possible. */
  onOpenClick: (asset: MediaAsset) => void;
  /** Missing for whoever may not delete. */
  onDeleteClick?: ((asset: MediaAsset) => void) | undefined;
}

export function MediaAssetCard({ asset, resolvedUrl, onOpenClick, onDeleteClick }: MediaAssetCardProps) {
  const { t } = useTranslation();
  const { timeZone } = useTimeZone();
  const language = useDateLanguage();
  // A size that is missing or 0 is shown as unknown, and so is such a date. uploadedAt counts
  // seconds and writeInstant is given milliseconds, hence the factor below: 1700000000 becomes
  // 1700000000000.
  const { mimeType, sizeBytes, uploadedAt, purpose } = asset;
  const name = getAssetName(asset) ?? t("Unknown");
  // A purpose that is not among the options leaves this undefined; the badge then passes the raw
  // purpose to t as its key.
  const known = MEDIA_PURPOSE_OPTIONS.find(({ value }) => value === purpose);
  // Needs both an image type and an address. An "image/png" whose address has not arrived yet is
  // drawn as a file tile, without a button to open it, and turns into a picture once resolvedUrl
  // is there.
  const isPicture = mimeType?.startsWith("image/") && resolvedUrl;
  return (
    <Card
      variant="top-media"
      disablePadding
      style={IN_ROW}
      mediaSlot={
        isPicture ? (
          <button type="button" className={styles.picture} onClick={() => onOpenClick(asset)}>
            <img src={resolvedUrl} alt={name} loading="lazy" />
          </button>
        ) : (
          <div className={styles.file}>
            <span aria-hidden>📄</span>
            <Text $preset="pSmall" $colorTheme="subtle" $clampTextRow={2}>
              {name}
            </Text>
          </div>
        )
      }
    >
      <div className={styles.facts}>
        <Text $preset="pSmall" $colorTheme="subtle" className={styles.size}>
          {sizeBytes ? formatStorageSize(sizeBytes) : t("Unknown")} •{" "}
          {uploadedAt ? writeInstant(uploadedAt * 1000, timeZone, "MMM dd, yyyy", language) : t("Unknown")}
        </Text>
        {purpose && (
          <div className={styles.purpose}>
            <Badge size="small" preset="neutral" label={t(known?.i18nLabel ?? purpose)} />
          </div>
        )}
        {onDeleteClick && (
          <IconButton
            iconName="delete"
            $size="small"
            extraTouchPadding
            className={styles.delete}
            buttonName={t("Delete")}
            onPress={() => onDeleteClick(asset)}
          />
        )}
      </div>
    </Card>
  );
}
