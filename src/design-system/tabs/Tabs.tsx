/*
 * Hands the props to one of four bars by variant, and to ButtonTabs when there is none. Each bar
 * receives the same props, except that minWidth is taken out and reaches CollapseTabs alone.
 */
import { ButtonTabs } from "./ButtonTabs.tsx";
import { CollapseTabs, type CollapseTabsProps } from "./CollapseTabs.tsx";
import { PillTabs } from "./PillTabs.tsx";
import { UnderlineTabs } from "./UnderlineTabs.tsx";

export type TabsProps<Id extends string> = CollapseTabsProps<Id> & {
  variant?: "button" | "pill" | "underline" | "collapse" | undefined;
};

/** Chooses which of several things the page shows. */
export function Tabs<Id extends string>({ variant, minWidth, ...bar }: TabsProps<Id>) {
  if (variant === "pill") return <PillTabs {...bar} />;
  if (variant === "underline") return <UnderlineTabs {...bar} />;
  if (variant === "collapse") return <CollapseTabs {...bar} minWidth={minWidth} />;
  return <ButtonTabs {...bar} />;
}
