import { CardActionItem, type CardActionItemProps } from "./CardActionItem.tsx";
import { RowActionItem, type RowActionItemProps } from "./RowActionItem.tsx";

export type ActionItemProps =
  | ({ variant: "card" } & CardActionItemProps)
  | ({ variant?: "default" | "simple" | "notion" } & Omit<RowActionItemProps, "look">);

/** Leads to something that can be done, or to where it is done. */
export function ActionItem(props: ActionItemProps) {
  if (props.variant === "card") return <CardActionItem {...props} />;
  return <RowActionItem {...props} look={props.variant ?? "default"} />;
}
