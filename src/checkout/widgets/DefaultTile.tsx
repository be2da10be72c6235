/*
 * Draws one tile of the till, either as words on a color or with a picture above them. DefaultTile
 * gathers the attributes and content once and then chooses the element around them: a pressable
 * area, or a plain div when there is nothing to press. TileMarks adds the dots and status badges,
 * and TileFooter the count or a given footer, along with the quick action. All three read from the
 * same props and keep no state, so the count and the active look follow whatever the caller
 * passes.
 */
import clsx from "clsx";
import { type ComponentProps, type CSSProperties, type ReactNode, type Ref, useId } from "react";
import { useTranslation } from "react-i18next";
import { Badge, type BadgeProps } from "../../design-system/badges/Badge.tsx";
import { PressArea } from "../../design-system/behaviour/PressArea.tsx";
import { IconButton } from "../../design-system/buttons/IconButton.tsx";
import type { IconName } from "../../design-system/icons/ICON_REGISTRY.ts";
import { PALETTE_HEX } from "../../design-system/tokens/PALETTE.ts";
import { Text } from "../../design-system/typography/Text.tsx";
import styles from "./DefaultTile.module.css";

export interface DefaultTileProps {
  /**
   * Left out, it works like "text". In "image" mode the picture's frame is drawn even without an
   * `imageUrl`.
   */
  mode?: "text" | "image";
  title?: string;
  subtitle?: ReactNode;
  /**
   * An empty string falls back to light purple, just as a missing color does.
   */
  color?: string;
  /** How many are in the cart. */
  count?: number;
  /**
   * By default a tile is active while its count is above 0. A boolean overrules the count: false
   * keeps a tile with 2 in the cart inactive.
   */
  isActive?: boolean | "based on count";
  /** Takes the place of the count. */
  footer?: ReactNode;
  /** Draws that many dots above the title. */
  variantIndicatorCount?: number;
  /**
   * Changes only the color of the dots, from dark to light purple.
   */
  expanded?: boolean;
  onClick?: () => void;
  /**
   * Without it the quick action's button is not drawn.
   */
  onQuickActionClicked?: () => void;
  /** These two are the quick action's. */
  iconName?: IconName;
  quickActionName?: string;
  isDisabled?: boolean;
  /**
   * Adds a note to the count in the footer and, except on image tiles, takes away the color. The
   * tile can still be pressed, as only `isDisabled` prevents that.
   */
  redeemablesFullyUtilized?: boolean;
  statusBadges?: readonly BadgeProps[];
  imageUrl?: string;
  tileRef?: Ref<HTMLDivElement>;
  /**
   * Laid over the tile's own style last, so it can replace the color variables.
   */
  style?: CSSProperties;
  /**
   * Spread first, so the tile's own ref, class, style and content win over whatever is given here.
   */
  miscProps?: ComponentProps<"div">;
}

/** Something that can be put into the cart with one tap. */
export function DefaultTile(props: DefaultTileProps) {
  const {
    mode,
    title,
    subtitle,
    count = 0,
    isActive = "based on count",
    isDisabled,
    onClick,
    imageUrl,
  } = props;
  // Names the pressable tile after its title and subtitle alone, without badges, count or quick
  // action.
  const nameId = useId();
  const isImage = mode === "image";
  const outer = {
    ...props.miscProps,
    ref: props.tileRef,
    "data-tile": "",
    className: clsx(
      styles.tile,
      isImage && styles.image,
      (isActive === "based on count" ? count > 0 : isActive) && styles.active,
      (isDisabled || (props.redeemablesFullyUtilized && !isImage)) && styles.colorless,
      isDisabled && styles.disabled,
    ),
    style: {
      "--item-color": props.color || PALETTE_HEX.LIGHT_PURPLE,
      "--tile-ink": PALETTE_HEX.BLACK,
      "--tile-dot": props.expanded ? PALETTE_HEX.LIGHT_PURPLE : PALETTE_HEX.DARK_PURPLE,
      ...props.style,
    } as CSSProperties,
    children: (
      <div className={styles.inner}>
        {isImage && (
          <div className={styles.picture}>
            {imageUrl && <img src={imageUrl} alt="" loading="lazy" draggable={false} />}
          </div>
        )}
        <TileMarks {...props} />
        <div id={nameId} className={styles.words}>
          <Text $preset="h5" $clampTextRow={2}>
            {title}
          </Text>
          <Text $preset="subtitle" $clampTextRow={2}>
            {subtitle}
          </Text>
        </div>
        <TileFooter {...props} />
      </div>
    ),
  };
  // A disabled tile loses its press even if `onClick` is given. A tile that merely lacks `onClick`
  // is not marked as disabled, and its quick action keeps working.
  if (isDisabled || !onClick) return <div {...outer} aria-disabled={isDisabled} />;
  return <PressArea {...outer} aria-labelledby={nameId} onPress={onClick} />;
}

/**
 * The labels are taken out of what Badge receives and become the accessible name of the span
 * around it. The label also serves as the key, so two badges on a tile need different ones.
 */
function TileMarks({ variantIndicatorCount = 0, statusBadges = [] }: DefaultTileProps) {
  const { t } = useTranslation();
  // A count of 3 gives [0, 1, 2], one key for each dot.
  const dots = Array.from({ length: variantIndicatorCount }, (_, place) => place);
  return (
    <div className={styles.marks}>
      <div className={styles.dots}>
        {dots.map((place) => (
          <span key={place} />
        ))}
      </div>
      {statusBadges.map(({ label, i18nLabel, ...badge }) => (
        <span key={i18nLabel ?? label} role="img" aria-label={i18nLabel ? t(i18nLabel) : String(label)}>
          <Badge {...badge} />
        </span>
      ))}
    </div>
  );
}

function TileFooter(props: DefaultTileProps) {
  // `title` is needed only for the quick action's fallback name, which tells the buttons of
  // different tiles apart.
  const { count = 0, footer, title = "", iconName = "quickEdit", isDisabled, onQuickActionClicked } = props;
  const { t } = useTranslation();
  // Begins with a space because it follows the quantity. With a count of 0 it stands alone.
  const usedUp = props.redeemablesFullyUtilized ? ` (${t("FullyUtilized")})` : "";
  // `??` lets an empty string as footer replace the count, while null or undefined brings the
  // count back. A count of 0 shows no quantity.
  return (
    <div className={styles.footer}>
      <Text $preset="pSmall" $clampTextRow={3}>
        {footer ?? `${count > 0 ? `${t("Qty")}: ${count}` : ""}${usedUp}`}
      </Text>
      {onQuickActionClicked && (
        <IconButton
          iconName={iconName}
          aria-label={props.quickActionName ?? t("EditNamed", { name: title })}
          className={styles.quickAction}
          isDisabled={isDisabled}
          onPress={onQuickActionClicked}
        />
      )}
    </div>
  );
}
