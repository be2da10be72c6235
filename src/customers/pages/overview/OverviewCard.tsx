/*
 * Picks the card's variant by screen size, "simple" on large screens and "section" on all others,
 * and passes the rest on.
 */
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { Card, type CardProps } from "../../../design-system/cards/Card.tsx";

/** Smaller screens have no room for frames. */
export function OverviewCard(props: Pick<CardProps, "header" | "headerAction" | "children">) {
  const { isLargeScreen } = useTessaroScreenBreakpoint();
  return <Card variant={isLargeScreen ? "simple" : "section"} {...props} />;
}
