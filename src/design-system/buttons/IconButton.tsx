import clsx from "clsx";
import { Icon } from "../icons/Icon.tsx";
import { sizeClass } from "../icons/iconSize.ts";
import { Loader } from "../loader/Loader.tsx";
import { ButtonBase } from "./ButtonBase.tsx";
import type { ButtonProps } from "./ButtonProps.ts";
import styles from "./button.module.css";

export type IconButtonProps = ButtonProps & {
  /** Makes it as high as its row, and at least 44 px wide and high. */
  extraTouchPadding?: boolean;
};

/** An icon without a frame. A loader takes the place of the icon alone, and the button goes on taking presses. */
export function IconButton({ extraTouchPadding, $isLoading, ...props }: IconButtonProps) {
  const { iconName, iconPlacement = "left", $size = "medium", isActive, children } = props;
  const icon = $isLoading ? (
    <span className={clsx(styles.iconLoader, sizeClass($size))}>
      <Loader size={$size} />
    </span>
  ) : (
    <Icon iconName={iconName} size={$size} variant={isActive ? "solid" : "outline"} />
  );
  return (
    <ButtonBase
      {...props}
      look={clsx(styles.icon, extraTouchPadding && styles.touchPadding)}
      content={
        <>
          {iconPlacement === "left" && icon}
          {children}
          {iconPlacement === "right" && icon}
        </>
      }
    />
  );
}
