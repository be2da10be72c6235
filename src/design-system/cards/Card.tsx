/*
 * Draws a card as a plain box, or as one large button when `onPress` is given. `Card` picks the
 * look and the outer element, then hands all its props on: media variants get a slot with a body
 * beside or below it, the others get header, content and footer stacked. Both layouts share the
 * same helpers, which wrap plain text in the kit's typography and let other nodes through as they
 * are. While loading, a placeholder takes the place of the card or of its contents.
 */
import clsx from "clsx";
import type { CSSProperties, ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { PressArea } from "../behaviour/PressArea.tsx";
import { GlassButton } from "../buttons/GlassButton.tsx";
import { Skeleton } from "../loader/Skeleton.tsx";
import { SectionHeader } from "../typography/SectionHeader.tsx";
import { Text } from "../typography/Text.tsx";
import styles from "./Card.module.css";

export type CardProps = {
  variant?: "simple" | "section" | "side-media" | "top-media" | "whatsapp-preview";
  /** A text becomes a title. */
  header?: ReactNode;
  headerAction?: ReactNode;
  children?: ReactNode;
  /** Not drawn beside or below a media slot. */
  footer?: ReactNode;
  mediaSlot?: ReactNode;
  style?: CSSProperties;
  /** Makes the whole card a button. Controls inside it keep their presses to themselves. */
  onPress?: () => void;
  isLoading?: boolean;
  /** The height of the card's placeholder while it loads, in px. */
  estimatedHeight?: number;
  /** These three belong to a card with its media on top. */
  onClose?: () => void;
  solidIconColor?: "light" | "dark";
  disablePadding?: boolean;
};

const LOOKS = {
  simple: undefined,
  section: styles.section,
  "side-media": styles.sideMedia,
  "top-media": styles.topMedia,
  "whatsapp-preview": styles.whatsapp,
};

export function Card(props: CardProps) {
  const { variant = "simple", header, style, onPress, isLoading, estimatedHeight = 100 } = props;
  // Falsy unless the card is loading, so the same value can be tested below and used as the
  // children.
  const placeholder = isLoading && <Skeleton skeletonMinHeight={estimatedHeight} />;
  // A section keeps its own frame and shows the placeholder inside it; for the other variants the
  // placeholder replaces the whole card, `style` and `onPress` included.
  if (placeholder && variant !== "section") return placeholder;

  const hasMedia = variant === "side-media" || variant === "top-media";
  // Built once and spread on either element, so that a pressable card and a plain one look the
  // same.
  const card = {
    className: clsx(styles.card, LOOKS[variant], hasMedia && props.disablePadding && styles.unpadded),
    style,
    children: placeholder || (hasMedia ? <MediaContent {...props} /> : <Content {...props} />),
  };
  if (!onPress) return <div {...card} />;
  return (
    <PressArea {...card} onPress={onPress} aria-label={typeof header === "string" ? header : undefined} />
  );
}

function Content({ children, footer, ...props }: CardProps) {
  return (
    <>
      <Header {...props} />
      {children && (
        <div className={styles.content}>
          <Body>{children}</Body>
        </div>
      )}
      {footer && <div className={styles.footer}>{footer}</div>}
    </>
  );
}

function MediaContent({ variant, mediaSlot, onClose, solidIconColor, children, ...props }: CardProps) {
  const { t } = useTranslation();
  return (
    <>
      <div className={styles.media}>{mediaSlot}</div>
      <div className={styles.body}>
        <Header {...props} />
        <Body>{children}</Body>
      </div>
      {variant === "top-media" && onClose && (
        <GlassButton
          iconName="close"
          $size="small"
          $showShadow
          className={clsx(styles.close, solidIconColor && styles[solidIconColor])}
          aria-label={t("Close")}
          onPress={onClose}
        />
      )}
    </>
  );
}

function Header({ header, headerAction }: CardProps) {
  // Only a text that is not empty gets the title row, and `headerAction` is drawn only there: a
  // header passed as a node has to bring its own action.
  if (typeof header !== "string" || header === "") return header;
  return (
    <div className={styles.header}>
      <SectionHeader>{header}</SectionHeader>
      {headerAction}
    </div>
  );
}

function Body({ children }: { children: ReactNode }) {
  return typeof children === "string" ? <Text className={styles.text}>{children}</Text> : children;
}
