/*
 * Draws a list of receipt tiles, each a link that shows a picture or a document mark, followed by
 * a busy tile for each upload under way. The caller owns the addresses: pressing remove only
 * reports the address, and the tile goes when the caller passes a list without it.
 */
import { useTranslation } from "react-i18next";
import { IconButton } from "../../design-system/buttons/IconButton.tsx";
import { Icon } from "../../design-system/icons/Icon.tsx";
import { WebOrRouterLink } from "../../design-system/links/WebOrRouterLink.tsx";
import { Loader } from "../../design-system/loader/Loader.tsx";
import { PictureOrMark } from "../../design-system/media/PictureOrMark.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import { findDocumentType } from "../records/receipts.ts";
import styles from "./expenses.module.css";

export interface ReceiptTilesProps {
  /**
   * Also serve as React keys, so an address should occur only once.
   */
  addresses: readonly string[];
  /** How many more are on their way. */
  uploading?: number;
  /**
   * Without it the tiles have no remove button.
   */
  onRemove?: ((address: string) => void) | undefined;
}

/** Each opens in a tab of its own. */
export function ReceiptTiles({ addresses, uploading = 0, onRemove }: ReceiptTilesProps) {
  const { t } = useTranslation();
  // Keys for the placeholders: 2 uploads give "upload-0" and "upload-1".
  const coming = Array.from({ length: uploading }, (_, index) => `upload-${index}`);
  return (
    <ul className={styles.receipts} aria-label={t("Receipts")}>
      {addresses.map((address, index) => {
        // Counted from 1 by position, so later receipts move up a number when one is removed.
        const name = `${t("Receipts")} ${index + 1}`;
        return (
          <li key={address} className={styles.receipt}>
            <WebOrRouterLink external href={address} aria-label={name} className={styles.preview}>
              <Preview address={address} name={name} />
            </WebOrRouterLink>
            {onRemove && (
              <IconButton
                iconName="close"
                $size="small"
                aria-label={t("RemoveNamed", { name })}
                className={styles.remove}
                onPress={() => onRemove(address)}
              />
            )}
          </li>
        );
      })}
      {coming.map((key) => (
        <li key={key} className={styles.receipt} aria-label={t("UploadingReceipt")} aria-busy>
          <div className={styles.preview}>
            <Loader />
          </div>
        </li>
      ))}
    </ul>
  );
}

function Preview({ address, name }: { address: string; name: string }) {
  // A type found means a document, which gets its mark and no attempt at a picture. Otherwise the
  // address is tried as a picture, with the same mark as its fallback content.
  const type = findDocumentType(address);
  const mark = (
    <>
      <Icon iconName={type ? "document" : "image"} size="large" color="subtle" />
      <Text $preset="subtitle" $colorTheme="subtle">
        {type ?? name}
      </Text>
    </>
  );
  return type ? (
    mark
  ) : (
    <PictureOrMark address={address} name={name}>
      {mark}
    </PictureOrMark>
  );
}
