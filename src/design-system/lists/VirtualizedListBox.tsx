import { SelectListBox, type SelectListBoxProps } from "./SelectListBox.tsx";

export type VirtualizedListBoxProps<Item> = Omit<
  SelectListBoxProps<Item>,
  "virtualize" | "virtualizationThreshold"
>;

/** Draws up to 50 options, and of longer lists what is in view. */
export function VirtualizedListBox<Item>(props: VirtualizedListBoxProps<Item>) {
  return <SelectListBox {...props} virtualize virtualizationThreshold={50} />;
}
