/*
 * Chooses the component for a label and its value by `variant` and hands the props on. "form" and
 * "emphasis-editable" are flags on a shared component; the flags are left out of the accepted
 * props, so `variant` alone decides them.
 */
import { DefaultLabelledValue, type DefaultLabelledValueProps } from "./DefaultLabelledValue.tsx";
import { EmphasisLabelledValue, type EmphasisLabelledValueProps } from "./EmphasisLabelledValue.tsx";
import { RowLabelledValue, type RowLabelledValueProps } from "./RowLabelledValue.tsx";

export type LabelledValueVariantProps =
  | ({ variant?: "default" | "form" } & Omit<DefaultLabelledValueProps, "isInForm">)
  | ({ variant: "emphasis" | "emphasis-editable" } & Omit<EmphasisLabelledValueProps, "isEditable">)
  | ({ variant: "mobile-row" } & RowLabelledValueProps);

/** Says what something is called and what it is. */
export function LabelledValue(props: LabelledValueVariantProps) {
  switch (props.variant) {
    case "emphasis":
    case "emphasis-editable":
      return <EmphasisLabelledValue {...props} isEditable={props.variant === "emphasis-editable"} />;
    case "mobile-row":
      return <RowLabelledValue {...props} />;
    // Takes "default", "form" and a missing `variant`; only "form" sets `isInForm`.
    default:
      return <DefaultLabelledValue {...props} isInForm={props.variant === "form"} />;
  }
}
