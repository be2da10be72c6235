/*
 * Renders an underlined link by turning `size` and `inline` into classes and passing the rest to
 * `WebOrRouterLink`.
 */
import clsx from "clsx";
import styles from "./link.module.css";
import { WebOrRouterLink, type WebOrRouterLinkProps } from "./WebOrRouterLink.tsx";

/**
 * Without `forceRouter` in the type, a caller cannot ask for an `external` link that stays in the
 * router.
 */
export type UnderlineLinkProps = Omit<WebOrRouterLinkProps, "forceRouter"> & {
  size?: "small" | "medium" | "large" | undefined;
  /** Flows with the text around it. */
  inline?: boolean | undefined;
};

export function UnderlineLink({ size = "medium", inline, className, ...link }: UnderlineLinkProps) {
  return (
    <WebOrRouterLink
      {...link}
      className={clsx(styles.link, styles[size], styles.underlined, inline && styles.inlineBlock, className)}
    />
  );
}
