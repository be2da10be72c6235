/*
 * Joins the text field behaviour of react-aria to a textarea in the shared Field and box. The hook
 * returns the props that tie label, help and error to the control, and its id goes to the
 * read-mode button or to the textarea, whichever is shown. Read mode is local state: it starts
 * from the prop, and a press ends it, swaps the button for the textarea and moves the focus there.
 */
import clsx from "clsx";
import { type CSSProperties, type Ref, useRef, useState } from "react";
import { mergeRefs } from "react-aria/mergeRefs";
import { type AriaTextFieldProps, useTextField } from "react-aria/useTextField";
import { flushSync } from "react-dom";
import { Field, type FieldLooks } from "./Field.tsx";
import { InputContainer } from "./InputContainer.tsx";
import { ReadModeValue } from "./ReadModeValue.tsx";
import styles from "./TextAreaField.module.css";

export type TextAreaFieldProps = Omit<AriaTextFieldProps<HTMLTextAreaElement>, keyof FieldLooks> &
  FieldLooks & {
    /** Shows the value as a text until it is pressed. Later changes are not followed. */
    readMode?: boolean;
    rows?: number;
    cols?: number;
    wrap?: "soft" | "hard" | "off";
    rightAlligned?: boolean;
    /** Of the whole field. */
    style?: CSSProperties;
    /** Of the box. */
    inputContainerStyle?: CSSProperties;
    /**
     * Is given to the textarea only, so it has no element while read mode lasts.
     */
    ref?: Ref<HTMLTextAreaElement>;
  };

export function TextAreaField({ ref, style, ...props }: TextAreaFieldProps) {
  // A missing value becomes an empty text, so that the hook is given a value to control from the
  // first render on.
  const { value = "", isDisabled = false, rows, cols, wrap, rightAlligned, errorMessage } = props;
  const [isReadMode, setReadMode] = useState(props.readMode ?? false);
  const area = useRef<HTMLTextAreaElement>(null);
  // An error message makes the field invalid even if the caller does not set `isInvalid`. What is
  // left in `help` includes the props for description and error, which Field hands to their
  // elements.
  const { inputProps, isInvalid, labelProps, ...help } = useTextField(
    { ...props, value, inputElementType: "textarea", isInvalid: props.isInvalid || Boolean(errorMessage) },
    area,
  );

  function openArea() {
    // The textarea has to be in the DOM before it can take the focus; without the flush
    // `area.current` would still be null on the next line.
    flushSync(() => setReadMode(false));
    area.current?.focus();
  }

  return (
    <Field {...props} {...help} $size={props.$size ?? "large"} labelProps={labelProps} style={style}>
      <InputContainer
        $invalid={isInvalid}
        $readMode={isDisabled || props.isReadOnly || isReadMode}
        className={styles.box}
        style={props.inputContainerStyle}
        // A field in a row that can be pressed is not the row.
        onClick={(event) => isDisabled || event.stopPropagation()}
        // The browser tells nobody of a click on a disabled control.
        onPointerUp={({ button, target, currentTarget }) => {
          // Only the main button counts, as with a real click. The box clicks in place of the
          // disabled control, and `onClick` above lets that click rise to the row. Over an enabled
          // control the browser sends its own click, so a second one must not be added.
          if (button === 0 && target instanceof Element && target.closest(":disabled")) currentTarget.click();
        }}
      >
        {isReadMode ? (
          <ReadModeValue
            id={inputProps.id}
            aria-labelledby={clsx(inputProps["aria-labelledby"], inputProps.id)}
            $rightAligned={rightAlligned}
            disabled={isDisabled}
            className={styles.text}
            onClick={openArea}
          >
            {value}
          </ReadModeValue>
        ) : (
          <textarea
            {...inputProps}
            rows={rows}
            cols={cols}
            wrap={wrap}
            ref={mergeRefs(area, ref)}
            className={clsx(styles.area, rightAlligned && styles.right)}
          />
        )}
      </InputContainer>
    </Field>
  );
}
