import clsx from "clsx";
import { type CSSProperties, type ReactNode, useEffect, useId, useState } from "react";
import { useTranslation } from "react-i18next";
import { createReports } from "../behaviour/createReports.ts";
import { GlassButton } from "../buttons/GlassButton.tsx";
import { Text } from "../typography/Text.tsx";
import styles from "./SignaturePad.module.css";
import { useSignatureSurface } from "./useSignatureSurface.ts";

export type SignaturePadProps = {
  /** The address of a PNG picture as large as the pad, or an empty text. */
  value?: string | null | undefined;
  onChange?: ((signature: string) => void) | undefined;
  /** Called instead of `onChange` when the pad is cleared. */
  onClear?: (() => void) | undefined;
  label?: ReactNode;
  optional?: boolean | undefined;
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
  const value = props.value ?? "";
  const { t } = useTranslation();
  const labelId = useId();
  const [given, setGiven] = useState({ signature: value });
  const [isEmpty, setEmpty] = useState(value === "");
  const [isSigning, setSigning] = useState(false);
  const [reports] = useState(() => createReports(value));
  const { containerRef, canvasProps } = useSignatureSurface({
    given,
    strokeColor: props.strokeColor ?? "black",
    lineWidth: props.lineWidth ?? 3,
    mayWrite: ({ pointerType }) => isSigning || pointerType === "mouse",
    onStrokeStart: () => setEmpty(false),
    onSigned(signature) {
      reports.add(signature);
      onChange?.(signature);
    },
  });

  useEffect(() => {
    if (reports.takeAnswer(value)) return;
    setGiven({ signature: value });
    setEmpty(value === "");
  }, [reports, value]);

  function clear() {
    setGiven({ signature: "" });
    setEmpty(true);
    reports.add("");
    if (onClear) onClear();
    else onChange?.("");
  }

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
          role="img"
          aria-label={t("Signature")}
          aria-labelledby={labelId}
          className={clsx(styles.surface, isSigning && styles.signing)}
        />
        {isEmpty && !isSigning && (
          <button type="button" className={styles.cover} onClick={() => setSigning(true)}>
            {t("TapToSign")}
          </button>
        )}
        {isEmpty && isSigning && (
          // The focus was on the cover, which has gone.
          <GlassButton autoFocus $size="small" className={styles.corner} onPress={() => setSigning(false)}>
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
