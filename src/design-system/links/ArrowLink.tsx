/*
 * Renders a link as a row with its icon after the content. It turns `size` and `inline` into
 * classes and hands the rest to `WebOrRouterLink`, which picks the element.
 */
import clsx from "clsx";
import { Icon } from "../icons/Icon.tsx";
import styles from "./link.module.css";
import type { UnderlineLinkProps } from "./UnderlineLink.tsx";
import { WebOrRouterLink, type WebOrRouterLinkProps } from "./WebOrRouterLink.tsx";

/**
 * `UnderlineLinkProps` omits `forceRouter`, so it is added back here.
 */
export type ArrowLinkProps = UnderlineLinkProps & Pick<WebOrRouterLinkProps, "forceRouter">;

export function ArrowLink(props: ArrowLinkProps) {
  const { size = "medium", inline, className, children, ...link } = props;
  return (
    <WebOrRouterLink
      {...link}
      className={clsx(styles.link, styles[size], styles.row, inline && styles.inlineRow, className)}
    >
      {children}
      <Icon iconName="external" size="xxsmall" downSize color="brand" />
    </WebOrRouterLink>
  );
}
