/*
 * Shows the active emoji with its name, else the chosen one with a button to remove it, else a
 * hint. It keeps no state, so it follows the picker's position and the owner's value directly.
 */
import { useTranslation } from "react-i18next";
import { IconButton } from "../buttons/IconButton.tsx";
import { Text } from "../typography/Text.tsx";
import styles from "./emoji.module.css";
import type { Emoji } from "./emojiData.ts";

export type EmojiPreviewProps = {
  /** Under the pointer or the keyboard. */
  active: Emoji | undefined;
  value: string;
  onRemove: () => void;
};

/** Shows one emoji large: the active one, else the chosen one. */
export function EmojiPreview({ active, value, onRemove }: EmojiPreviewProps) {
  const { t } = useTranslation();
  // An empty `value` means that nothing is chosen. Past this point one of the two exists, so
  // without an active emoji there is one to remove.
  if (!active && !value) {
    return (
      <div className={styles.preview}>
        <Text $colorTheme="subtle">{t("HoverToPreview")}</Text>
      </div>
    );
  }
  return (
    <div className={styles.preview}>
      <span className={styles.large}>{active?.emoji ?? value}</span>
      {active ? (
        <Text $clampTextRow={2}>{active.name}</Text>
      ) : (
        <IconButton
          iconName="delete"
          $size="small"
          $color="danger"
          className={styles.remove}
          onPress={onRemove}
        >
          {t("RemoveEmoji")}
        </IconButton>
      )}
    </div>
  );
}
