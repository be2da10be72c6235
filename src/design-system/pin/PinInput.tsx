import clsx from "clsx";
import { type ClipboardEvent, type KeyboardEvent, useEffect, useId, useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import { FieldDescription } from "../fields/FieldDescription.tsx";
import { FieldError } from "../fields/FieldError.tsx";
import styles from "./PinInput.module.css";

export type PinInputProps = {
  length: number;
  /** What the boxes hold at first. */
  defaultValue?: string | undefined;
  /** Called with the characters of all boxes, which may be fewer than there are boxes. */
  onChange?: ((code: string) => void) | undefined;
  /** Takes letters as well, as in "ABC123". */
  hasLetters?: boolean | undefined;
  /** Not shown: it names the row of boxes to a screen reader. */
  label?: string | undefined;
  description?: string | undefined;
  errorMessage?: string | undefined;
  isDisabled?: boolean | undefined;
};

const DIGITS = /^[0-9]+$/;
const LETTERS_AND_DIGITS = /^[a-z0-9]+$/i;

/** A short code, one character a box. It keeps what is typed to itself: a new `key` empties it. */
export function PinInput(props: PinInputProps) {
  const { length, onChange, hasLetters, label = "pin", description, errorMessage, isDisabled } = props;
  const { t } = useTranslation();
  const helpId = useId();
  const row = useRef<HTMLFieldSetElement>(null);
  const [typed, setTyped] = useState<string[]>(() => [...(props.defaultValue ?? "")]);
  const characters = Array.from({ length }, (_, box) => typed[box] ?? "");
  const focusBox = (box: number) => row.current?.querySelectorAll("input")[box]?.focus();

  useEffect(() => {
    if (length > 0) row.current?.querySelector("input")?.focus();
  }, [length]);

  function write(box: number, text: string) {
    const code = characters.toSpliced(box, text.length || 1, ...(text || [""])).slice(0, length);
    setTyped(code);
    onChange?.(code.join(""));
  }

  function fill(box: number, text: string) {
    if (!(hasLetters ? LETTERS_AND_DIGITS : DIGITS).test(text)) return;
    write(box, text);
    focusBox(Math.min(box + text.length, length - 1));
  }

  function read(box: number, text: string) {
    const old = characters[box] ?? "";
    if (text === "") write(box, "");
    // A second character takes the place of the first. More of them are a whole code, from the phone's messages.
    else fill(box, text.length === 2 ? text.replace(old, "") : text);
  }

  function paste(box: number, event: ClipboardEvent) {
    event.preventDefault();
    fill(box, event.clipboardData.getData("text").trim());
  }

  function move(box: number, event: KeyboardEvent) {
    const isBack = event.key === "ArrowLeft" || (event.key === "Backspace" && characters[box] === "");
    if (!isBack && event.key !== "ArrowRight") return;
    event.preventDefault();
    focusBox(isBack ? box - 1 : box + 1);
  }

  return (
    <fieldset ref={row} className={styles.pin} aria-label={label} aria-describedby={helpId}>
      <div className={styles.boxes}>
        {Array.from(characters.entries(), ([box, character]) => (
          <input
            key={box}
            className={clsx(styles.box, errorMessage && styles.invalid)}
            value={character}
            aria-label={t("CharacterOfCode", { position: box + 1, count: length })}
            aria-invalid={Boolean(errorMessage)}
            inputMode={hasLetters ? "text" : "numeric"}
            pattern={hasLetters ? "[A-Za-z0-9]*" : "[0-9]*"}
            autoCapitalize={hasLetters ? "characters" : undefined}
            autoComplete={box === 0 ? "one-time-code" : "off"}
            disabled={isDisabled}
            // Unlike a change, this also tells of a character that is typed over itself.
            onInput={(event) => read(box, event.currentTarget.value)}
            onPaste={(event) => paste(box, event)}
            onKeyDown={(event) => move(box, event)}
            onFocus={(event) => event.currentTarget.select()}
          />
        ))}
      </div>
      <div id={helpId}>
        {description && <FieldDescription>{description}</FieldDescription>}
        {errorMessage && <FieldError>{errorMessage}</FieldError>}
      </div>
    </fieldset>
  );
}
