/*
 * Draws one row of an account menu as a native button with a small icon and a label, both subtle
 * unless the caller colours them. Text and behaviour come from the caller.
 */
import type { IconName } from "../../../design-system/icons/ICON_REGISTRY.ts";
import { Icon } from "../../../design-system/icons/Icon.tsx";
import { InlineText } from "../../../design-system/typography/InlineText.tsx";
import type { TextColorTheme } from "../../../design-system/typography/TextColorTheme.ts";
import styles from "./account.module.css";

export interface AccountActionProps {
  label: string;
  iconName: IconName;
  iconColor?: TextColorTheme;
  labelColor?: TextColorTheme;
  /**
   * While this is true the browser sends no click, so onPress cannot run.
   */
  isDisabled?: boolean;
  onPress: () => void;
}

export function AccountAction(props: AccountActionProps) {
  const { label, iconName, iconColor = "subtle", labelColor = "subtle", isDisabled, onPress } = props;
  return (
    <button type="button" className={styles.action} disabled={isDisabled} onClick={onPress}>
      <Icon iconName={iconName} size="small" color={iconColor} />
      <InlineText $colorTheme={labelColor}>{label}</InlineText>
    </button>
  );
}
