import { DefaultSelect } from "./DefaultSelect.tsx";
import type { SelectItem } from "./SelectItem.ts";
import type { SelectProps } from "./SelectProps.ts";

/** The select of a toolbar. It has no room for help and errors, and marks an error by its colour alone. */
export function SmallSelect<Item extends SelectItem>(props: SelectProps<Item>) {
  return (
    <DefaultSelect
      {...props}
      $size="medium"
      $optionSize="small"
      isInvalid={props.isInvalid || Boolean(props.errorMessage)}
      description={undefined}
      errorMessage={undefined}
    />
  );
}
