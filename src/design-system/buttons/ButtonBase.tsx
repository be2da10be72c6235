import clsx from "clsx";
import type { ReactNode } from "react";
import { Loader } from "../loader/Loader.tsx";
import { Tooltip } from "../tooltip/Tooltip.tsx";
import { ButtonContent } from "./ButtonContent.tsx";
import { type ButtonProps, hasLabel } from "./ButtonProps.ts";
import styles from "./button.module.css";
import colors from "./buttonColor.module.css";
import { useButtonPress } from "./useButtonPress.ts";
import { useButtonWithTooltip } from "./useButtonWithTooltip.ts";

export type ButtonBaseProps = ButtonProps & {
  /** The classes of the kind of button. */
  look: string | undefined;
  /** Shown in place of the icon and the children. */
  content?: ReactNode;
  isLoaderInverted?: boolean;
};

/**
 * The one button behind all kinds. A tooltip costs as much as the button itself, so only those are ready for one
 * that are given a `buttonName`, be it undefined for the time being.
 */
export function ButtonBase(props: ButtonBaseProps) {
  return "buttonName" in props ? <ButtonWithTooltip {...props} /> : <ButtonAlone {...props} />;
}

function ButtonAlone(props: ButtonBaseProps) {
  const { ref, buttonProps } = useButtonPress(props);
  return (
    <button {...buttonProps} {...drawLooks(props)} ref={ref}>
      {props.content ?? <ButtonContent {...props} />}
      {props.$isLoading && <ButtonLoader {...props} />}
    </button>
  );
}

function ButtonWithTooltip(props: ButtonBaseProps) {
  const { ref, buttonProps, state, tooltipProps } = useButtonWithTooltip(props);
  return (
    <button {...buttonProps} {...drawLooks(props)} ref={ref}>
      {props.content ?? <ButtonContent {...props} />}
      {props.$isLoading && <ButtonLoader {...props} />}
      {props.buttonName && (
        <Tooltip state={state} {...tooltipProps}>
          {props.buttonName}
        </Tooltip>
      )}
    </button>
  );
}

function ButtonLoader({ $size = "medium", isLoaderInverted }: ButtonBaseProps) {
  return (
    <span className={styles.loader}>
      <Loader size={$size} inverted={isLoaderInverted} />
    </span>
  );
}

function drawLooks(props: ButtonBaseProps) {
  const { $size = "medium", $color = "neutral", $expand, $isLoading, look, className, style } = props;
  return {
    className: clsx(
      styles.button,
      styles[$size],
      colors[$color],
      !hasLabel(props) && styles.iconOnly,
      $expand && styles.expand,
      look,
      $isLoading && styles.busy,
      className,
    ),
    style,
  };
}
