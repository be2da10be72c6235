/*
 * Chooses between the card and the basic radio group; a variant that is left out gives the basic
 * one.
 */
import { BasicRadioGroup, type BasicRadioGroupProps } from "./BasicRadioGroup.tsx";
import { CardRadioGroup, type CardRadioGroupProps } from "./CardRadioGroup.tsx";

export type RadioGroupProps =
  ({ variant?: "basic" } & BasicRadioGroupProps) | ({ variant: "card" } & CardRadioGroupProps);

export function RadioGroup({ variant, ...group }: RadioGroupProps) {
  // variant has been split off, so neither group receives it.
  return variant === "card" ? <CardRadioGroup {...group} /> : <BasicRadioGroup {...group} />;
}
