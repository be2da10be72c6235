import clsx from "clsx";
import { useTranslation } from "react-i18next";
import { SolidButton } from "../buttons/SolidButton.tsx";
import { Icon } from "../icons/Icon.tsx";
import { InlineText } from "../typography/InlineText.tsx";
import styles from "./ChatPromptInput.module.css";
import type { PromptAttachment } from "./PromptAttachment.ts";

export interface AttachmentPreviewsProps {
  attachments: readonly PromptAttachment[];
  onRemove: (attachment: PromptAttachment) => void;
}

export function AttachmentPreviews({ attachments, onRemove }: AttachmentPreviewsProps) {
  const { t } = useTranslation();
  if (attachments.length === 0) return null;
  return (
    <div className={styles.previews}>
      {attachments.map((attachment) => {
        const { id, name, type, previewUrl } = attachment;
        const isPicture = type === "image" && previewUrl !== undefined;
        return (
          <div key={id} className={clsx(styles.preview, !isPicture && styles.file)}>
            {isPicture ? (
              <img src={previewUrl} alt={name} className={styles.picture} />
            ) : (
              <>
                <Icon iconName="document" size="small" />
                <InlineText $preset="pSmall" className={styles.name}>
                  {name}
                </InlineText>
              </>
            )}
            <SolidButton
              $size="small"
              $color="neutral"
              className={styles.remove}
              iconName="close"
              aria-label={t("RemoveNamed", { name })}
              onPress={() => onRemove(attachment)}
            />
          </div>
        );
      })}
    </div>
  );
}
