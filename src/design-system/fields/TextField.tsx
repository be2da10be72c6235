/*
 * Joins the text field behaviour of react-aria to a single-line input in the shared Field and box.
 * The hook returns the props that tie label, help and error to the control; the row in the box
 * then sets slots and shadow texts round the input, or round the button that replaces it in read
 * mode. Two local states, hidden password and read mode, start from the props of the first render
 * and change by presses after that.
 */
import clsx from "clsx";
import { type CSSProperties, type ReactNode, type Ref, useRef, useState } from "react";
import { mergeRefs } from "react-aria/mergeRefs";
import { type AriaTextFieldProps, useTextField } from "react-aria/useTextField";
import { flushSync } from "react-dom";
import { Field, type FieldLooks } from "./Field.tsx";
import { InputContainer } from "./InputContainer.tsx";
import { InputValue } from "./InputValue.tsx";
import { PasswordRevealButton } from "./PasswordRevealButton.tsx";
import { ReadModeValue } from "./ReadModeValue.tsx";
import { ValueContainer } from "./ValueContainer.tsx";
import { ValueShadow } from "./ValueShadow.tsx";

export type TextFieldProps = Omit<AriaTextFieldProps, keyof FieldLooks> &
  FieldLooks & {
    /** Shows the value as a text until it is pressed. Later changes are not followed. */
    readMode?: boolean;
    leftSlot?: ReactNode;
    /**
     * Stands after the shadow text, and before the reveal button if the field is a password.
     */
    rightSlot?: ReactNode;
    /** Before and after the value, such as its currency. */
    shadowTextFront?: ReactNode;
    shadowTextBack?: ReactNode;
    rightAlligned?: boolean | undefined;
    style?: CSSProperties | undefined;
    /**
     * Is given to the input only, so it has no element while read mode lasts.
     */
    ref?: Ref<HTMLInputElement>;
  };

/** Phones would begin an address with a capital letter, and correct it like a word. */
const ADDRESS_KEYBOARD = {
  inputMode: "email",
  autoCapitalize: "none",
  autoCorrect: "off",
  spellCheck: false,
} as const;

export function TextField({ ref, style, ...props }: TextFieldProps) {
  // A missing value becomes an empty text, so that the hook is given a value to control from the
  // first render on.
  const { value = "", isDisabled = false, $size = "large", rightAlligned, errorMessage } = props;
  const isPassword = props.type === "password";
  const [isHidden, setHidden] = useState(isPassword);
  const [isReadMode, setReadMode] = useState(props.readMode ?? false);
  const input = useRef<HTMLInputElement>(null);
  // The input is only ever of type password or text. With "email" it is a text input that gets its
  // keyboard from ADDRESS_KEYBOARD, spread after the hook's props so that it wins; revealing a
  // password switches the type to text. An error message makes the field invalid even without
  // `isInvalid`.
  const { inputProps, isInvalid, labelProps, ...help } = useTextField(
    {
      ...props,
      value,
      type: isHidden ? "password" : "text",
      isInvalid: props.isInvalid || Boolean(errorMessage),
    },
    input,
  );

  function openInput() {
    // The input has to replace the button in the DOM before it can take the focus; a state change
    // without the flush would leave `input.current` null on the next line.
    flushSync(() => setReadMode(false));
    input.current?.focus();
  }

  return (
    <Field {...props} {...help} $size={$size} labelProps={labelProps} style={style}>
      <InputContainer
        $size={$size}
        $invalid={isInvalid}
        $readMode={isDisabled || props.isReadOnly || isReadMode}
        // A field in a row that can be pressed is not the row.
        onClick={(event) => event.stopPropagation()}
      >
        <ValueContainer>
          {props.leftSlot}
          {props.shadowTextFront && <ValueShadow>{props.shadowTextFront}</ValueShadow>}
          {isReadMode ? (
            <ReadModeValue
              id={inputProps.id}
              aria-labelledby={clsx(inputProps["aria-labelledby"], inputProps.id)}
              $rightAligned={rightAlligned}
              disabled={isDisabled}
              onClick={openInput}
            >
              {value}
            </ReadModeValue>
          ) : (
            <InputValue
              {...inputProps}
              {...(props.type === "email" && ADDRESS_KEYBOARD)}
              ref={mergeRefs(input, ref)}
              $size={$size}
              $rightAligned={rightAlligned}
            />
          )}
          {props.shadowTextBack && <ValueShadow>{props.shadowTextBack}</ValueShadow>}
          {props.rightSlot}
          {isPassword && (
            <PasswordRevealButton hiding={isHidden} onHideClicked={() => setHidden(!isHidden)} />
          )}
        </ValueContainer>
      </InputContainer>
    </Field>
  );
}
