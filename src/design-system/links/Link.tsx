import { ArrowLink, type ArrowLinkProps } from "./ArrowLink.tsx";
import { CardLink, type CardLinkProps } from "./CardLink.tsx";
import { UnderlineLink, type UnderlineLinkProps } from "./UnderlineLink.tsx";

export type LinkProps =
  | ({ variant?: "underline" } & UnderlineLinkProps)
  | ({ variant: "with-arrow" } & ArrowLinkProps)
  | ({ variant: "card" } & CardLinkProps);

/** Leads to another address. What only looks like a link and does something is a `LinkButton`. */
export function Link({ variant, ...link }: LinkProps) {
  if (variant === "with-arrow") return <ArrowLink {...link} />;
  if (variant === "card") return <CardLink {...link} />;
  return <UnderlineLink {...link} />;
}
