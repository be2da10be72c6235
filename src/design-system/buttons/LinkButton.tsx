/*
 * Dresses the shared button as a link, underlined or with an arrow after it. The props for the
 * link's looks are taken out first, and the rest go both to `ButtonBase`, which handles presses,
 * and to `ButtonContent`, which draws icon and label.
 */
import clsx from "clsx";
import { Icon } from "../icons/Icon.tsx";
import { InlineText, type InlineTextProps } from "../typography/InlineText.tsx";
import { ButtonBase } from "./ButtonBase.tsx";
import { ButtonContent } from "./ButtonContent.tsx";
import type { ButtonProps } from "./ButtonProps.ts";
import styles from "./button.module.css";

export type LinkButtonProps = ButtonProps &
  Pick<InlineTextProps, "$preset" | "$colorTheme"> & {
    $linkVariant?: "underline" | "with-arrow";
    /** Stands flush with the text around it. */
    $removePaddings?: boolean;
  };

/** Does something, but looks like a link. For what leads to another address there is `Link`. */
export function LinkButton(props: LinkButtonProps) {
  // `$colorTheme` has an effect only together with `$preset`; without one the label keeps the
  // button's own text style.
  const { $linkVariant = "underline", $removePaddings, $preset, $colorTheme = "default", ...button } = props;
  const hasArrow = $linkVariant === "with-arrow";
  const label = $preset ? (
    <InlineText $preset={$preset} $colorTheme={$colorTheme}>
      {button.children}
    </InlineText>
  ) : (
    button.children
  );
  // `children` still reach `ButtonBase` although `content` is drawn instead, because `hasLabel`
  // reads them to tell a labelled button from a bare icon.
  return (
    <ButtonBase
      {...button}
      look={clsx(
        styles.link,
        hasArrow && styles.withArrow,
        $removePaddings && styles.flush,
        button.isActive && styles.active,
      )}
      content={
        <>
          <ButtonContent {...button}>
            <span className={clsx(!hasArrow && styles.underlined)}>{label}</span>
          </ButtonContent>
          {hasArrow && <Icon iconName="external" size="xxsmall" color="brand" />}
        </>
      }
    />
  );
}
