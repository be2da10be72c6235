import { useEffect } from "react";
import { TagBox } from "./TagBox.tsx";
import type { TagOption, TagSelectProps } from "./TagSelectProps.ts";
import { useTagSelect } from "./useTagSelect.ts";

/** Fills the cell of a table. It is there to be typed into, so it takes the focus. */
export function TableCellTagSelect<Option extends TagOption>(props: TagSelectProps<Option>) {
  const { label } = props;
  const name = props["aria-label"] ?? (typeof label === "string" ? label : undefined);
  const cell = { ...props, label: undefined, description: undefined, "aria-label": name };
  const select = useTagSelect(cell);
  const { inputRef } = select;
  useEffect(() => inputRef.current?.focus(), [inputRef]);
  return <TagBox {...cell} select={select} isCell />;
}
