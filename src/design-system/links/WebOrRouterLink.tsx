import type { AnchorHTMLAttributes, ReactNode } from "react";
import { Link as RouterLink, useInRouterContext } from "react-router";

export type WebOrRouterLinkProps = Pick<
  AnchorHTMLAttributes<HTMLAnchorElement>,
  "onClick" | "className" | "style" | "aria-label"
> & {
  /** A path of the dashboard or a web address. */
  href?: string | undefined;
  /** Opens a new tab, which learns neither who opened it nor from where. */
  external?: boolean | undefined;
  /** Stays inside the dashboard even with `external`. */
  forceRouter?: boolean | undefined;
  /** Handed to the router with the navigation. */
  state?: unknown;
  children?: ReactNode;
};

/** Moves inside the dashboard where there is a router; the web does it everywhere else, as on the error pages. */
export function WebOrRouterLink(props: WebOrRouterLinkProps) {
  const { href, external, forceRouter, state, ...attributes } = props;
  const hasRouter = useInRouterContext();
  if (hasRouter && href !== undefined && (forceRouter || !external)) {
    return <RouterLink {...attributes} to={href} state={state} />;
  }
  const newTab = external && { target: "_blank", rel: "noopener noreferrer" };
  return <a {...attributes} {...newTab} href={href ?? "#"} />;
}
