import clsx from "clsx";
import type { ReactNode } from "react";
import { PressArea } from "../../../design-system/behaviour/PressArea.tsx";
import { Icon } from "../../../design-system/icons/Icon.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import styles from "./payment.module.css";

export interface SummaryRowProps {
  label: ReactNode;
  value: ReactNode;
  color?: "success" | "danger" | undefined;
  emphasis?: "bold" | "heading";
  /** Opens the editor of the figure. */
  onPress?: (() => void) | undefined;
  action?: ReactNode;
}

/** A name on the left, its figure on the right. */
export function SummaryRow({ label, value, color, emphasis, onPress, action }: SummaryRowProps) {
  const preset = emphasis === "heading" ? "h4" : "p";
  const className = clsx(styles.row, emphasis === "bold" && styles.bold, onPress && styles.pressable);
  const content = (
    <>
      <Text $preset={preset} className={styles.label}>
        <span>{label}</span>
        {onPress && <Icon iconName="edit" size="small" color="subtlest" downSize />}
      </Text>
      {action}
      <Text $preset={preset} $colorTheme={color} className={styles.value}>
        {value}
      </Text>
    </>
  );
  return onPress ? (
    <PressArea className={className} onPress={onPress}>
      {content}
    </PressArea>
  ) : (
    <div className={className}>{content}</div>
  );
}
