/*
 * Puts a button inside a Field, styled as the box that an input would have, with a value, a
 * placeholder or a loader in it. One base id ties the parts together: the label points to the
 * button with it, and the ids of label and value are derived from it. Value draws the content of
 * the button, and the tooltip is added only when there is a `buttonName`.
 */
import clsx from "clsx";
import { type CSSProperties, type ReactNode, useId } from "react";
import { type ButtonProps, hasLabel } from "../buttons/ButtonProps.ts";
import { useButtonWithTooltip } from "../buttons/useButtonWithTooltip.ts";
import { Icon } from "../icons/Icon.tsx";
import { Loader } from "../loader/Loader.tsx";
import { Tooltip } from "../tooltip/Tooltip.tsx";
import { Field, type FieldLooks } from "./Field.tsx";
import styles from "./field.module.css";
import { PlaceholderText } from "./PlaceholderText.tsx";
import { ValueContainer } from "./ValueContainer.tsx";
import { ValueShadow } from "./ValueShadow.tsx";
import { ValueText } from "./ValueText.tsx";

export type FieldButtonProps = Omit<ButtonProps, "$color" | "$expand"> &
  Omit<FieldLooks, "labelEmoji"> & {
    /**
     * Marks the box without a message; an `errorMessage` marks it as well.
     */
    isInvalid?: boolean;
    /**
     * Takes the place of the value when `hasLabel` finds none in the props.
     */
    placeholder?: ReactNode;
    /** Before and after the value, such as its currency. */
    shadowTextFront?: ReactNode;
    shadowTextBack?: ReactNode;
    rightAlligned?: boolean;
    /** The style of the whole field; `style` is that of its box. */
    buttonStyle?: CSSProperties;
  };

/** Looks like a field and opens what its value is picked from. The children are the value. */
export function FieldButton(props: FieldButtonProps) {
  const { $size = "large", $isLoading, isInvalid, errorMessage, label, buttonName } = props;
  const ownId = useId();
  const id = props.id ?? ownId;
  const labelId = `${id}-label`;
  const valueId = `${id}-value`;
  // What names the button would hide its value from a screen reader.
  const nameId = label ? labelId : props["aria-label"] && id;
  // With a label and the id "x", the name is read from "x-label x-value". With only an aria-label
  // it is "x x-value": the button refers to itself, so that its own aria-label is read before the
  // value. An aria-labelledby from the caller replaces both.
  const { ref, buttonProps, state, tooltipProps } = useButtonWithTooltip({
    ...props,
    id,
    "aria-labelledby": props["aria-labelledby"] ?? (nameId && `${nameId} ${valueId}`),
  });

  return (
    <Field {...props} $size={$size} labelProps={{ id: labelId, htmlFor: id }} style={props.buttonStyle}>
      <button
        {...buttonProps}
        ref={ref}
        className={clsx(
          styles.box,
          styles.press,
          styles[$size],
          (isInvalid || errorMessage) && styles.invalid,
          props.className,
        )}
        style={props.style}
      >
        {$isLoading ? <Loader size={$size} /> : <Value {...props} $size={$size} id={valueId} />}
        {buttonName && (
          <Tooltip state={state} {...tooltipProps}>
            {buttonName}
          </Tooltip>
        )}
      </button>
    </Field>
  );
}

/**
 * The id goes on the text alone, so the icon and the shadow texts stay out of the name that the
 * button builds from it. A placeholder sits inside that text and is read like a value.
 */
function Value(props: FieldButtonProps) {
  const { iconName, iconPlacement = "left", $size, isActive, rightAlligned } = props;
  const icon = iconName && <Icon iconName={iconName} size={$size} variant={isActive ? "solid" : "outline"} />;
  return (
    <ValueContainer>
      {iconPlacement === "left" && icon}
      {props.shadowTextFront && <ValueShadow>{props.shadowTextFront}</ValueShadow>}
      <ValueText id={props.id} $small={$size === "small"} $rightAligned={rightAlligned}>
        {hasLabel(props) ? props.children : <PlaceholderText>{props.placeholder}</PlaceholderText>}
      </ValueText>
      {props.shadowTextBack && <ValueShadow>{props.shadowTextBack}</ValueShadow>}
      {iconPlacement === "right" && icon}
    </ValueContainer>
  );
}
