/*
 * Shows which message is being answered, with its sender if known, and a button to cancel the
 * reply.
 */
import { useTranslation } from "react-i18next";
import { IconButton } from "../../buttons/IconButton.tsx";
import { InlineText } from "../../typography/InlineText.tsx";
import styles from "./composer.module.css";

interface ReplyBarProps {
  senderName?: string;
  textPreview: string;
  /**
   * Has to be passed, though it may be undefined; the button is then still drawn, and pressing it
   * does nothing.
   */
  onClear: (() => void) | undefined;
}

export function ReplyBar({ senderName, textPreview, onClear }: ReplyBarProps) {
  const { t } = useTranslation();
  return (
    <div className={styles.reply}>
      <div className={styles.fileTexts}>
        {senderName && <InlineText $preset="pSmall">{senderName}</InlineText>}
        <InlineText $preset="pSmall">{textPreview}</InlineText>
      </div>
      <IconButton $size="small" iconName="close" aria-label={t("CancelReply")} onPress={() => onClear?.()} />
    </div>
  );
}
