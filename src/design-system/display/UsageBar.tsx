import { type CSSProperties, type ReactNode, useId } from "react";
import { useTranslation } from "react-i18next";
import { tokenVar } from "../tokens/tokenVar.ts";
import { Text } from "../typography/Text.tsx";
import styles from "./UsageBar.module.css";

export type UsageBarProps = {
  /** Where nothing above the bar says what is used. */
  label?: ReactNode;
  current?: number;
  limit?: number;
  /** Puts the figures below the bar. */
  isMobile?: boolean;
  description?: ReactNode;
  /** In place of how much is "used". */
  figuresText?: string;
  /** A CSS colour in place of the one that warns. */
  color?: CSSProperties["background"];
};

/** How much of something is used up. */
export function UsageBar(props: UsageBarProps) {
  const { label, current = 0, limit = 100, isMobile, description, color } = props;
  const { t } = useTranslation();
  const figuresId = useId();
  const share = limit > 0 ? (current / limit) * 100 : current > 0 ? 100 : 0;
  const figures = (
    <Text id={figuresId} $preset="pSmall">
      {props.figuresText ?? t("UsedOfLimit", { current, limit, percent: Math.round(share) })}
    </Text>
  );
  return (
    <div className={styles.usage}>
      {(label || !isMobile) && (
        <div className={styles.head}>
          <Text>{label}</Text>
          {!isMobile && figures}
        </div>
      )}
      <div
        role="progressbar"
        aria-labelledby={figuresId}
        aria-valuenow={Math.min(share, 100)}
        className={styles.track}
      >
        <div
          className={styles.fill}
          style={{ width: `${Math.min(share, 100)}%`, background: color ?? warn(share) }}
        />
      </div>
      {isMobile && figures}
      {description && <Text $preset="subtitle">{description}</Text>}
    </div>
  );
}

function warn(share: number): string {
  if (share < 70) return tokenVar("color.background.success.default");
  if (share < 90) return tokenVar("color.background.warning.default");
  return tokenVar("color.background.danger.default");
}
