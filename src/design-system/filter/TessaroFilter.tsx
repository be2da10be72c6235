import type { TessaroFilterProps } from "./FilterContext.ts";
import { FilterTokenBar } from "./FilterTokenBar.tsx";
import { FilterTokenCard } from "./FilterTokenCard.tsx";

/** The filters of a list, one chip for each. */
export function TessaroFilter(props: TessaroFilterProps) {
  return props.variant === "bar" ? <FilterTokenBar {...props} /> : <FilterTokenCard {...props} />;
}
