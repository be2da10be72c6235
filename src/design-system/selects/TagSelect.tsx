import { DefaultTagSelect } from "./tags/DefaultTagSelect.tsx";
import { TableCellTagSelect } from "./tags/TableCellTagSelect.tsx";
import type { TagOption, TagSelectProps } from "./tags/TagSelectProps.ts";

export type TagSelectVariantProps<Option extends TagOption = TagOption> = TagSelectProps<Option> & {
  variant?: "default" | "table-cell" | undefined;
};

/** Chooses one or several of many options, which stand as tags in front of a search. */
export function TagSelect<Option extends TagOption>({ variant, ...select }: TagSelectVariantProps<Option>) {
  return variant === "table-cell" ? <TableCellTagSelect {...select} /> : <DefaultTagSelect {...select} />;
}
