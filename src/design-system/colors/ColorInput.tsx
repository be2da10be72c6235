/*
 * A text field for a colour, with a swatch button that opens a picker. It keeps the text as typed
 * and, apart from it, the last readable colour for the picker, while the owner holds the hex
 * value. Typing and picking both end in take, which reports readable colours; the effect on value
 * then tells the field's own reports from changes made outside, and only the latter rewrite the
 * text. Unreadable text is not reported but marked as unfinished, and shown as an error once the
 * field has been left.
 */
import { type ReactNode, type Ref, useEffect, useId, useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import type { Color } from "react-stately/Color";
import { createReports } from "../behaviour/createReports.ts";
import { loadOnDemand } from "../behaviour/loadOnDemand.tsx";
import { IconButton } from "../buttons/IconButton.tsx";
import { Field, type FieldLooks } from "../fields/Field.tsx";
import { InputContainer } from "../fields/InputContainer.tsx";
import { InputValue } from "../fields/InputValue.tsx";
import { UNFINISHED, useUnfinishedDrop } from "../fields/unfinishedFields.ts";
import { ValueContainer } from "../fields/ValueContainer.tsx";
import { PartNotLoaded } from "../loader/PartNotLoaded.tsx";
import { Skeleton } from "../loader/Skeleton.tsx";
import { PopoverCard } from "../popovers/PopoverCard.tsx";
import { PopoverTrigger } from "../popovers/PopoverTrigger.tsx";
import { ColorSwatch } from "./ColorSwatch.tsx";
import styles from "./colors.module.css";
import { DEFAULT_PICKER_COLOR, parseColor } from "./parseColor.ts";

export type ColorInputProps = Pick<
  FieldLooks,
  "label" | "optional" | "hotspot" | "fixedWidth" | "fullWidth"
> & {
  value?: string | null | undefined;
  /** Called with "#" and six capital hexadecimal digits. */
  onChange?: ((hex: string) => void) | undefined;
  inputRef?: Ref<HTMLInputElement>;
  /** Shows the field as read until somebody presses it. Later changes are not followed. */
  readMode?: boolean | undefined;
  isInvalid?: boolean | undefined;
  /** Only marks the box. */
  errorMessage?: ReactNode;
};

/**
 * Imported dynamically, so the field can appear without the picker's code. The skeleton stands in
 * while it loads.
 */
const ColorPickerPanel = loadOnDemand(async () => (await import("./ColorPickerPanel.tsx")).ColorPickerPanel, {
  fallback: (
    <div className={styles.waiting}>
      <Skeleton style={{ height: "100%" }} />
    </div>
  ),
  Failure: PartNotLoaded,
});

/** A colour, typed or pasted in any notation or picked by eye. */
export function ColorInput(props: ColorInputProps) {
  const { value = null, onChange, label, optional, hotspot, fixedWidth, fullWidth } = props;
  const { t } = useTranslation();
  const id = useId();
  const errorId = useId();
  const box = useRef<HTMLDivElement>(null);
  const [isReadMode, setReadMode] = useState(props.readMode ?? false);
  const [text, setText] = useState(value ?? "");
  // The picker needs a colour to start from even where the value is null or unreadable, hence the
  // default. It is not reported to the owner and does not appear in the text.
  const [color, setColor] = useState(() => parseColor(value) ?? parseColor(DEFAULT_PICKER_COLOR));
  const [isLeft, setLeft] = useState(false);
  /** What stands in the field is not the colour that the owner has. */
  const isUnfinished = text !== (value ?? "") && parseColor(text) === null;
  // Set during render, so React renders again at once, and this happens only until isLeft is
  // false. Clearing it when the text is in order means that the next unreadable text is again left
  // unmarked until the field is left.
  if (isLeft && !isUnfinished) setLeft(false);
  const isUnread = isLeft && isUnfinished;
  // Remembers what take has reported. It is created once, since a new one at each render would
  // forget the reports before their answers arrive.
  const [reports] = useState(() => createReports(value));

  // A value that answers a report is skipped; otherwise "rgb(10 20 30)" would turn into "#0A141E"
  // under the user's hands. Any other value replaces the text, and the picker keeps its last
  // colour if the new value is none.
  useEffect(() => {
    if (reports.takeAnswer(value)) return;
    setText(value ?? "");
    setColor((last) => parseColor(value) ?? last);
  }, [reports, value]);

  // Dropping goes back to the owner's value, or to an empty field where there is none.
  useUnfinishedDrop(box, () => setText(value ?? ""));

  // The picker passes only a colour, so the text becomes its hex; typing passes its own text
  // along. For null just the text changes: emptying a field whose owner has "#112233" reports
  // nothing and counts as unfinished. The report is added before onChange is called, so that it is
  // known when the value comes back. The hex has no alpha, which lives on only in the picker's
  // colour.
  function take(next: Color | null, nextText = next?.toString("hex") ?? "") {
    setText(nextText);
    if (next === null) return;
    setColor(next);
    const hex = next.toString("hex");
    reports.add(hex);
    onChange?.(hex);
  }

  // Read mode ends in the capture phase of a click anywhere in the box, so also when the swatch
  // button is pressed, and on any key in the input. The error looks depend on isUnread, whereas
  // the unfinished mark is there from the first unreadable character.
  return (
    <Field
      label={label}
      optional={optional}
      hotspot={hotspot}
      fixedWidth={fixedWidth}
      fullWidth={fullWidth}
      labelProps={{ htmlFor: id }}
      errorMessage={isUnread && t("ColorUnknown")}
      errorMessageProps={{ id: errorId }}
    >
      <InputContainer
        {...(isUnfinished && UNFINISHED)}
        ref={box}
        $invalid={Boolean(props.isInvalid || props.errorMessage) || isUnread}
        $readMode={isReadMode}
        onClickCapture={() => setReadMode(false)}
      >
        <ValueContainer>
          <PopoverTrigger
            placement="bottom start"
            aria-label={t("SelectFieldd", { field: t("Color") })}
            trigger={
              <IconButton aria-label={t("SelectFieldd", { field: t("Color") })}>
                <ColorSwatch color={parseColor(value)?.toString("hex")} />
              </IconButton>
            }
          >
            <PopoverCard className={styles.card}>
              {color && <ColorPickerPanel {...readChannels(color)} color={color} setColor={take} />}
            </PopoverCard>
          </PopoverTrigger>
          <InputValue
            ref={props.inputRef}
            id={id}
            aria-label={label ? undefined : "color-field-input"}
            autoComplete="off"
            autoCorrect="off"
            spellCheck={false}
            readOnly={isReadMode}
            value={text}
            aria-invalid={isUnread}
            aria-describedby={isUnread ? errorId : undefined}
            onBlur={() => setLeft(true)}
            onKeyDown={() => setReadMode(false)}
            onChange={({ target }) => take(parseColor(target.value), target.value)}
          />
        </ValueContainer>
      </InputContainer>
    </Field>
  );
}

/** The picker works in the colour's own space: red, green and blue for one that was read from hex. */
function readChannels(color: Color) {
  // An "hsl(…)" text gives hue and saturation for the area and lightness for the slider; a hex
  // text gives red and green, with blue on the slider.
  const [xChannel, yChannel, zChannel] = color.getColorChannels();
  return { xChannel, yChannel, zChannel };
}
