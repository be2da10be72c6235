import { useEffect } from "react";
import { hideLabel } from "../hideLabel.ts";
import { TagBox } from "./TagBox.tsx";
import type { TagOption, TagSelectProps } from "./TagSelectProps.ts";
import { useTagSelect } from "./useTagSelect.ts";

/** Fills the cell of a table. It is there to be typed into, so it takes the focus. */
export function TableCellTagSelect<Option extends TagOption>(props: TagSelectProps<Option>) {
  const cell = { ...hideLabel(props), description: undefined };
  const select = useTagSelect(cell);
  const { inputRef } = select;
  useEffect(() => inputRef.current?.focus(), [inputRef]);
  return <TagBox {...cell} select={select} isCell />;
}
