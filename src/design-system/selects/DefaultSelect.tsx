/*
 * Joins a field-like trigger and a popup into one select, with useSelectParts sharing the state
 * between them. The caller may replace how the trigger is drawn, while the popup stays the same.
 */
import type { ReactNode } from "react";
import type { ListBoxSize } from "../lists/ListBoxSize.ts";
import type { SelectItem } from "./SelectItem.ts";
import { SelectPopup } from "./SelectPopup.tsx";
import type { SelectProps } from "./SelectProps.ts";
import { SelectTrigger, type SelectTriggerProps } from "./SelectTrigger.tsx";
import { useSelectParts } from "./useSelectParts.tsx";

export type DefaultSelectProps<Item extends SelectItem> = SelectProps<Item> & {
  /** That of the field, unless something else is said. */
  $optionSize?: ListBoxSize;
};

/** The select of a form. */
export function DefaultSelect<Item extends SelectItem>(props: DefaultSelectProps<Item>) {
  // The option size falls back on the field's: with neither given both are "large", and a "small"
  // field alone makes small options too.
  const { trigger = SelectTrigger, $size = "large", $optionSize = $size } = props;
  const { label, labelEmoji, hotspot, optional, description, errorMessage, fixedWidth, fullWidth } = props;
  // Depends on the size of the options, not on that of the field.
  const { triggerProps, ...select } = useSelectParts(props, $optionSize === "small");
  return (
    <>
      <Trigger
        label={label}
        labelEmoji={labelEmoji}
        hotspot={hotspot}
        optional={optional}
        description={description}
        errorMessage={errorMessage}
        fixedWidth={fixedWidth}
        fullWidth={fullWidth}
        $size={$size}
        iconName={props.iconName}
        style={props.style}
        {...triggerProps}
        draw={trigger}
      />
      <SelectPopup {...props} select={select} size={$optionSize} />
    </>
  );
}

type DrawTrigger = (props: SelectTriggerProps) => ReactNode;

/** Keeps the button, and its focus, when the function that draws it is made anew. */
function Trigger({ draw, ...props }: SelectTriggerProps & { draw: DrawTrigger }) {
  // Called as a function rather than rendered as an element, because React would mount a new
  // component for each new function. Hooks inside it therefore count as those of Trigger.
  return draw(props);
}
