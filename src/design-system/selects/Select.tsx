/*
 * Picks the component for a `variant` and passes it the other props unchanged. A missing variant
 * falls through to `DefaultSelect`, just as "default" does.
 */
import { CellSelect, type CellSelectProps } from "./CellSelect.tsx";
import { DefaultSelect } from "./DefaultSelect.tsx";
import type { SelectItem } from "./SelectItem.ts";
import { SmallSelect } from "./SmallSelect.tsx";

export type SelectVariantProps<Item extends SelectItem = SelectItem> = CellSelectProps<Item> & {
  variant?: "default" | "small" | "cell" | undefined;
};

/** Chooses one of several options. */
export function Select<Item extends SelectItem>({ variant, ...select }: SelectVariantProps<Item>) {
  if (variant === "small") return <SmallSelect {...select} />;
  if (variant === "cell") return <CellSelect {...select} />;
  return <DefaultSelect {...select} />;
}
