/*
 * Shows a caption over a progress bar that has no value, which tells assistive technology that the
 * progress is indeterminate. A label from the caller replaces the translated "Loading" as the
 * bar's name.
 */
import { useTranslation } from "react-i18next";
import { Text } from "../../../design-system/typography/Text.tsx";
import styles from "./ThinkingBar.module.css";

export interface ThinkingBarProps {
  caption: string;
  "aria-label"?: string;
}

/** Nobody knows how long it takes. */
export function ThinkingBar({ caption, "aria-label": label }: ThinkingBarProps) {
  const { t } = useTranslation();
  return (
    <div className={styles.thinking}>
      <Text $preset="pSmall" $colorTheme="subtle">
        {caption}
      </Text>
      <div role="progressbar" aria-label={label ?? t("Loading")} className={styles.track}>
        <div className={styles.fill} />
      </div>
    </div>
  );
}
