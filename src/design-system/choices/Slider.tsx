/*
 * Joins React Aria's slider hooks to a track with one thumb. Dragging and keys change the slider
 * state, and the fill, the thumb and the text beside the label are drawn from that state. The two
 * refs must sit on the track and the hidden input drawn here, as the hooks measure the one and
 * focus the other.
 */
import clsx from "clsx";
import { type CSSProperties, type ReactNode, useRef } from "react";
import { type AriaSliderProps, useSlider, useSliderThumb } from "react-aria/useSlider";
import { VisuallyHidden } from "react-aria/VisuallyHidden";
import { useSliderState } from "react-stately/useSliderState";
import { FieldDescription } from "../fields/FieldDescription.tsx";
import { FieldError } from "../fields/FieldError.tsx";
import styles from "./Slider.module.css";

export type SliderProps = AriaSliderProps<number> & {
  description?: ReactNode;
  errorMessage?: ReactNode;
  width?: CSSProperties["width"];
  /** Beside the label. */
  showValue?: boolean;
  formatValue?: (value: number) => string;
  style?: CSSProperties;
};

/**
 * Goes to the slider state only; the text beside the label comes from `formatValue`.
 */
const NUMBER_FORMAT = new Intl.NumberFormat("en-US");

/** Picks one number on a track. */
export function Slider(props: SliderProps) {
  const { label, description, errorMessage, showValue, formatValue = String, isDisabled } = props;
  const { minValue = 0, width = "100%", style } = props;
  const track = useRef<HTMLDivElement>(null);
  const input = useRef<HTMLInputElement>(null);
  const state = useSliderState({
    ...props,
    defaultValue: props.defaultValue ?? minValue,
    numberFormatter: NUMBER_FORMAT,
  });
  // A visible label names the slider, so `aria-label` counts only where there is none, and
  // "slider" is the last resort.
  const { groupProps, labelProps, outputProps, trackProps } = useSlider(
    { ...props, "aria-label": label ? undefined : (props["aria-label"] ?? "slider") },
    state,
    track,
  );
  const { thumbProps, inputProps, isDragging } = useSliderThumb({ trackRef: track, inputRef: input }, state);
  // At 150 between 40 and 260 this is (150 - 40) / 220 = 0.5, so "50%". The fill's width and the
  // thumb's place share it, which keeps them together.
  const share = `${state.getThumbPercent(0) * 100}%`;
  return (
    <div
      {...groupProps}
      className={clsx(styles.slider, isDisabled && styles.disabled)}
      style={{ width, ...style }}
    >
      {label && (
        <div className={styles.head}>
          <span {...labelProps}>{label}</span>
          {showValue && <output {...outputProps}>{formatValue(state.getThumbValue(0))}</output>}
        </div>
      )}
      <div {...trackProps} ref={track} className={styles.track}>
        <div className={styles.fill} style={{ width: share }} />
        <div
          {...thumbProps}
          className={clsx(styles.thumb, isDragging && styles.dragged)}
          style={{ ...thumbProps.style, left: share }}
        >
          <VisuallyHidden>
            <input {...inputProps} ref={input} />
          </VisuallyHidden>
        </div>
      </div>
      {description && <FieldDescription>{description}</FieldDescription>}
      {errorMessage && <FieldError>{errorMessage}</FieldError>}
    </div>
  );
}
