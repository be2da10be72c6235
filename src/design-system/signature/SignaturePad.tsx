/*
 * Takes a signature on a canvas and reports it to the parent as a text. `useSignatureSurface` does
 * the drawing and `useKeyboardPen` moves a pen by keys on the same surface; this component decides
 * when writing is allowed and which control lies on top. A finished signature goes out through
 * `onChange` and usually returns as `value`. `reports` remembers what was sent, so that such a
 * return is told apart from a new value that has to be loaded.
 */
import clsx from "clsx";
import { type CSSProperties, type ReactNode, useEffect, useId, useState } from "react";
import { useTranslation } from "react-i18next";
import { createReports } from "../behaviour/createReports.ts";
import { GlassButton } from "../buttons/GlassButton.tsx";
import { Text } from "../typography/Text.tsx";
import styles from "./SignaturePad.module.css";
import { useKeyboardPen } from "./useKeyboardPen.ts";
import { useSignatureSurface } from "./useSignatureSurface.ts";

export type SignaturePadProps = {
  /** The address of a PNG picture as large as the pad, or an empty text. */
  value?: string | null | undefined;
  onChange?: ((signature: string) => void) | undefined;
  /** Called instead of `onChange` when the pad is cleared. */
  onClear?: (() => void) | undefined;
  label?: ReactNode;
  optional?: boolean | undefined;
  /** Takes the first stroke without a tap, for a pad that is all that its dialog has. */
  isReady?: boolean | undefined;
  isInvalid?: boolean | undefined;
  /** Shown while the pad is invalid. */
  errorMessage?: ReactNode;
  /** In px. */
  height?: number | undefined;
  width?: CSSProperties["width"];
  showClearButton?: boolean | undefined;
  clearButtonText?: string | undefined;
  /** In px. */
  lineWidth?: number | undefined;
  strokeColor?: string | undefined;
};

/** Takes a signature by finger, pen or mouse. A finger scrolls the page until the pad is tapped. */
export function SignaturePad(props: SignaturePadProps) {
  const { onChange, onClear, label, height = 200, width = "100%", showClearButton = true } = props;
  // Null and undefined count as an empty signature from here on.
  const value = props.value ?? "";
  const { t } = useTranslation();
  const labelId = useId();
  const helpId = useId();
  // Wrapped in an object so that the same text can be given twice. An empty pad that is drawn on
  // and then cleared goes from "" to "", which React would not see as a change if it were a plain
  // string.
  const [given, setGiven] = useState({ signature: value });
  const [isEmpty, setEmpty] = useState(value === "");
  /** Undefined until the pad is used. */
  const [isSigning, setSigning] = useState(props.isReady);
  // The initialiser runs once, so one object lasts through all renders and keeps what it was told.
  const [reports] = useState(() => createReports(value));
  const { containerRef, canvasProps, size, penByKeys } = useSignatureSurface({
    given,
    strokeColor: props.strokeColor ?? "black",
    lineWidth: props.lineWidth ?? 3,
    // A mouse can write at once, as it doesn't scroll by dragging. Touch and pen wait until
    // `isSigning` is true, for before that a drag may be meant for the page.
    mayWrite: ({ pointerType }) => isSigning === true || pointerType === "mouse",
    onStrokeStart: () => setEmpty(false),
    onSigned(signature) {
      // Noted before the parent hears of it, so the record is there when the new `value` reaches
      // the effect below.
      reports.add(signature);
      onChange?.(signature);
    },
  });
  const pen = useKeyboardPen({ size, ...penByKeys });

  // A value that answers an own report leaves the surface alone. Another one, such as a form being
  // reset, replaces the drawing and sets anew whether the pad counts as empty.
  useEffect(() => {
    if (reports.takeAnswer(value)) return;
    setGiven({ signature: value });
    setEmpty(value === "");
  }, [reports, value]);

  const focusSurface = () => canvasProps.ref.current?.focus();

  // The canvas can take the focus before the next render, because its `tabIndex` of -1 still
  // allows focus by code.
  function sign() {
    setSigning(true);
    focusSurface();
  }

  // The clear button vanishes with the drawing, so the focus needs a new place. While signing it
  // goes to the canvas. Otherwise `isSigning` turns from undefined to false, and the cover that
  // returns takes the focus; on first showing it is undefined, so the page's focus is not pulled
  // here.
  function clear() {
    setSigning(isSigning ?? false);
    if (isSigning) focusSurface();
    setGiven({ signature: "" });
    setEmpty(true);
    // Added even when `onClear` is called, since the parent may then hand back an empty `value`.
    reports.add("");
    if (onClear) onClear();
    else onChange?.("");
  }

  // One control at most lies on the pad: the cover while it is empty and not signing, "Done" while
  // it is empty and signing without `isReady`, and the clear button once something is drawn.
  return (
    <div className={styles.field} style={{ width }}>
      {label && (
        <Text id={labelId}>
          {label}
          {props.optional && ` (${t("Optional")})`}
        </Text>
      )}
      <div
        ref={containerRef}
        className={clsx(styles.pad, props.isInvalid && styles.invalid)}
        style={{ height }}
      >
        <canvas
          {...canvasProps}
          {...(isSigning && pen.keyProps)}
          // Screen readers leave the arrow keys to an application.
          role={isSigning ? "application" : "img"}
          tabIndex={isSigning ? 0 : -1}
          aria-label={t("Signature")}
          aria-labelledby={label === undefined ? undefined : labelId}
          aria-describedby={isSigning ? helpId : undefined}
          className={clsx(styles.surface, isSigning && styles.signing)}
        />
        {isSigning && (
          <div className={styles.keyboard}>
            <span
              className={clsx(styles.pen, pen.isDown && styles.down)}
              style={{ translate: `${pen.point.x}px ${pen.point.y}px` }}
            />
            <Text id={helpId} $preset="pSmall" $colorTheme="dark" className={styles.help}>
              {t("SignByKeyboard")}
            </Text>
          </div>
        )}
        {isEmpty && !isSigning && (
          <button
            type="button"
            // It takes the focus from the button that it replaces.
            ref={isSigning === false ? focus : undefined}
            className={styles.cover}
            onClick={sign}
          >
            {t("TapToSign")}
          </button>
        )}
        {isEmpty && isSigning && !props.isReady && (
          <GlassButton $size="small" className={styles.corner} onPress={() => setSigning(false)}>
            {t("Done")}
          </GlassButton>
        )}
        {!isEmpty && showClearButton && (
          <GlassButton $size="small" className={styles.corner} onPress={clear}>
            {props.clearButtonText ?? t("Clear")}
          </GlassButton>
        )}
      </div>
      {props.isInvalid && props.errorMessage && (
        <Text $preset="pSmall" $colorTheme="danger">
          {props.errorMessage}
        </Text>
      )}
    </div>
  );
}

/**
 * Stands outside the component to stay the same function between renders. React calls a ref again
 * when its function changes, so an inline one would take the focus on each render. It gets null
 * when the button goes away.
 */
const focus = (button: HTMLButtonElement | null) => button?.focus();
