/*
 * Turns a few plain props into a toggle on top of `ButtonBase`. It keeps no state: a press only
 * calls `onPressed`, and the pill looks pressed once the caller passes a new `pressed`.
 */
import { useTranslation } from "react-i18next";
import type { IconName } from "../icons/ICON_REGISTRY.ts";
import { Icon } from "../icons/Icon.tsx";
import { ButtonBase } from "./ButtonBase.tsx";
import type { ButtonColor } from "./ButtonProps.ts";
import styles from "./button.module.css";

export type TabButtonItemProps = {
  id?: string;
  iconKey?: IconName | undefined;
  label?: string | undefined;
  /** A text key, which goes before `label`. */
  i18nLabel?: string | undefined;
  pressed?: boolean;
  onPressed?: () => void;
  size?: "small" | "medium";
  color?: ButtonColor;
};

/** One pill in a row of which one is pressed. */
export function TabButtonItem(props: TabButtonItemProps) {
  const {
    id,
    iconKey,
    label,
    i18nLabel,
    pressed = false,
    onPressed,
    size = "medium",
    color = "brand",
  } = props;
  const { t } = useTranslation();
  // An empty `i18nLabel` counts as none, so `label` is used then.
  const text = i18nLabel ? t(i18nLabel) : label;
  // The text is given twice: `content` is what gets drawn, while the children tell `hasLabel` that
  // this is more than an icon.
  return (
    <ButtonBase
      id={id}
      aria-pressed={pressed}
      onPress={onPressed}
      $size={size}
      $color={color}
      look={styles.tab}
      content={
        <>
          <Icon iconName={iconKey} size={size} />
          {text}
        </>
      }
    >
      {text}
    </ButtonBase>
  );
}
