/*
 * Draws an action as a card: a row with icon, description and type, a row with the title, and an
 * optional picture below. The name of a user colour is resolved to a light and a dark shade, which
 * are handed to the style sheet as custom properties. The dark shade also decides whether the card
 * gets the class for bright grounds.
 */
import clsx from "clsx";
import type { CSSProperties } from "react";
import { measureLuminance } from "../../avatars/getContrastTextColor.ts";
import { ButtonBase } from "../../buttons/ButtonBase.tsx";
import { Icon } from "../../icons/Icon.tsx";
import { resolveUserColor } from "../../tokens/resolveUserColor.ts";
import { Text } from "../../typography/Text.tsx";
import styles from "./ActionItem.module.css";
import { type ActionItemBaseProps, readType } from "./ActionItemProps.ts";

export type CardActionItemProps = ActionItemBaseProps & {
  description?: string;
  /**
   * Drawn with an empty alt, so screen readers pass over it and the texts have to carry the
   * meaning.
   */
  imageUrl?: string;
  /** The name of a user colour. */
  backgroundColor?: string;
};

export function CardActionItem(props: CardActionItemProps) {
  const { iconName, title, onClick, isDisabled, description, imageUrl, backgroundColor } = props;
  // An empty string where the item has no type, which leaves its span out.
  const type = readType(props);
  return (
    <ButtonBase
      look={clsx(
        styles.item,
        styles.card,
        backgroundColor && isBrightInDark(backgroundColor) && styles.bright,
      )}
      style={backgroundColor ? drawBackground(backgroundColor) : undefined}
      isDisabled={isDisabled}
      onPress={onClick}
      content={
        <>
          <span className={styles.row}>
            <Icon iconName={iconName} size="small" />
            <Text className={styles.grows}>{description}</Text>
            {type && <span className={styles.type}>{type}</span>}
          </span>
          <span className={styles.row}>
            <Text $preset="h4" className={styles.title}>
              {title}
            </Text>
            {iconName && <Icon iconName="forward" size="small" />}
          </span>
          {imageUrl && <img className={styles.image} src={imageUrl} alt="" />}
        </>
      }
    >
      {title}
    </ButtonBase>
  );
}

/** The style sheet takes the shade of the theme in force. */
const drawBackground = (name: string) =>
  ({
    "--card-light": resolveUserColor("light", name),
    "--card-dark": resolveUserColor("dark", name),
  }) as CSSProperties;

/** White texts cannot be read on some of the shades. */
function isBrightInDark(name: string): boolean {
  // Measures the dark theme's shade alone, so the result says nothing about the light one. A name
  // without a shade counts as not bright.
  const shade = resolveUserColor("dark", name);
  // The first character is cut off before measuring. The bound is exclusive: 0.2 is not yet
  // bright, 0.21 is.
  return shade !== undefined && measureLuminance(shade.slice(1)) > 0.2;
}
