import clsx from "clsx";
import { ButtonBase } from "./ButtonBase.tsx";
import { ButtonContent } from "./ButtonContent.tsx";
import type { ButtonProps } from "./ButtonProps.ts";
import styles from "./button.module.css";
import { Chevron } from "./Chevron.tsx";

export type DropdownToggleButtonProps = Omit<ButtonProps, "className"> & {
  /** Without a frame, for the toolbar of a table. */
  $isCompact?: boolean;
};

/** Opens a list or a menu below it; `isActive` says that it is open. */
export function DropdownToggleButton({ $isCompact, ...props }: DropdownToggleButtonProps) {
  const { isActive = false, $size = "medium" } = props;
  return (
    <ButtonBase
      {...props}
      look={clsx(
        styles.outline,
        styles.dropdown,
        $isCompact && styles.compact,
        $isCompact && isActive && styles.active,
      )}
      content={
        <>
          <ButtonContent {...props} isActive={false} />
          <Chevron isOpen={isActive} $size={$size} />
        </>
      }
    />
  );
}
