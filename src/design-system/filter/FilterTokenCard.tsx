import clsx from "clsx";
import type { TessaroFilterProps } from "./FilterContext.ts";
import { FilterPropertyList } from "./FilterPropertyList.tsx";
import { FilterTokenChips } from "./FilterTokenChips.tsx";
import styles from "./filter.module.css";
import { TessaroFilterProvider } from "./TessaroFilterProvider.tsx";

/** The filters of a list in the dialog that phones open for them. */
export const FilterTokenCard = (props: TessaroFilterProps) =>
  props.isOpen !== false && (
    <TessaroFilterProvider {...props}>
      <div className={clsx(styles.bar, styles.card)}>
        <FilterPropertyList />
        <FilterTokenChips />
      </div>
    </TessaroFilterProvider>
  );
