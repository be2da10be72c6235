import { mergeProps } from "react-aria/mergeProps";
import { useTooltipTrigger } from "react-aria/useTooltipTrigger";
import { useTooltipTriggerState } from "react-stately/useTooltipTriggerState";
import type { ButtonProps } from "./ButtonProps.ts";
import { useButtonPress } from "./useButtonPress.ts";

/** Draw `<Tooltip state={state} {...tooltipProps}>` beside what the button shows. */
export function useButtonWithTooltip(props: ButtonProps) {
  const { ref, buttonProps } = useButtonPress(props);
  const state = useTooltipTriggerState();
  const { triggerProps, tooltipProps } = useTooltipTrigger({ isDisabled: props.isDisabled }, state, ref);
  // A tooltip that repeats the button's name would be read out twice.
  const isName = buttonProps["aria-label"] === props.buttonName;
  const description = isName ? undefined : triggerProps["aria-describedby"];
  return {
    ref,
    buttonProps: mergeProps(buttonProps, { ...triggerProps, "aria-describedby": description }),
    state,
    tooltipProps: { ...tooltipProps, triggerRef: ref },
  };
}
