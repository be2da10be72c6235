import { TagSelect } from "../../../../design-system/selects/TagSelect.tsx";
import type { TagSelectProps } from "../../../../design-system/selects/tags/TagSelectProps.ts";
import { ALL } from "../../../records/rules.ts";

export interface ChoicesOrAllProps
  extends Pick<TagSelectProps, "label" | "placeholder" | "options" | "hasDescription" | "errorMessage"> {
  ids: readonly string[] | undefined;
  /** Finds an item that only other branches offer. */
  findElsewhere?: (id: string) => { name?: string } | null;
  onChange: (ids: string[]) => void;
}

/** Several items or members, or all of them. */
export function ChoicesOrAll({ ids = [], onChange, options, findElsewhere, ...select }: ChoicesOrAllProps) {
  // Those that are chosen have to show, or the next choice would drop them.
  const others = ids.flatMap((id) => {
    const item = options.some(({ value }) => value === id) ? undefined : findElsewhere?.(id);
    return item ? { value: id, label: item.name } : [];
  });
  return (
    <TagSelect
      {...select}
      fullWidth
      selectionMode="multiple"
      allValue={ALL}
      options={others.length > 0 ? [...options, ...others] : options}
      selectedItems={ids}
      onChange={(chosen) => onChange(chosen.map(({ value }) => String(value)))}
    />
  );
}
