/*
 * Draws an action as a row inside a ButtonBase, in one of three looks. RowActionItem sets up the
 * button with its classes, colour and press handler, while Content chooses the markup. The badge
 * is worked out before the looks part ways, because two of them show it.
 */
import clsx from "clsx";
import { Badge, type BadgeProps } from "../../badges/Badge.tsx";
import { ButtonBase } from "../../buttons/ButtonBase.tsx";
import type { ButtonColor } from "../../buttons/ButtonProps.ts";
import { Icon } from "../../icons/Icon.tsx";
import { Text } from "../../typography/Text.tsx";
import styles from "./ActionItem.module.css";
import { type ActionItemBaseProps, readType } from "./ActionItemProps.ts";

export type RowActionItemProps = ActionItemBaseProps & {
  /**
   * Also the name of the class taken from the style sheet.
   */
  look: "default" | "simple" | "notion";
  /** Of the icon's ground; default look. */
  color?: ButtonColor;
  badgePreset?: BadgeProps["preset"];
  badgeLabel?: string;
  /** These two belong to the notion look. */
  emoji?: string;
  description?: string;
};

export function RowActionItem(props: RowActionItemProps) {
  const { look, title, onClick, isDisabled, color = "subtle" } = props;
  return (
    <ButtonBase
      look={clsx(styles.item, styles[look])}
      $color={color}
      isDisabled={isDisabled}
      onPress={onClick}
      content={<Content {...props} />}
    >
      {title}
    </ButtonBase>
  );
}

function Content(props: RowActionItemProps) {
  const { look, iconName, title, emoji, description, type, badgePreset, badgeLabel } = props;
  // A preset from the caller wins. Otherwise the type "new" brings its own, and other types get a
  // badge without a preset.
  const preset = badgePreset ?? (type === "new" ? "new" : undefined);
  // A given badgeLabel wins, even an empty one, as ?? replaces just null and undefined.
  const label = badgeLabel ?? readType(props);
  // With neither preset nor label this is an empty string, for which React draws nothing.
  const badge = (preset || label) && <Badge size="small" preset={preset} label={label} />;
  // Any badge, emoji or description is ignored in this look.
  if (look === "simple") {
    return (
      <>
        <Icon iconName={iconName} size="small" />
        <Text>{title}</Text>
      </>
    );
  }
  // This look shows the emoji in place of the icon, so iconName has no effect, and it has no
  // forward arrow.
  if (look === "notion") {
    return (
      <>
        {emoji && <span className={styles.emoji}>{emoji}</span>}
        <span className={styles.texts}>
          <Text $preset="h4">{title}</Text>
          {description && <Text>{description}</Text>}
        </span>
        {badge}
      </>
    );
  }
  return (
    <>
      {iconName && (
        <span className={styles.mark}>
          <Icon iconName={iconName} size="small" downSize />
        </span>
      )}
      <Text>{title}</Text>
      {badge}
      <span className={styles.forward}>
        <Icon iconName="forward" />
      </span>
    </>
  );
}
