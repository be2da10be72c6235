// Until the kit has its own.
import type { ReactNode } from "react";

/**
 * Keeps no drawing of its own: a click hands one fixed PNG data URL to onChange, and the caller
 * holds the value. Of the props, only the label and onChange have an effect here.
 */
export function SignaturePad(props: {
  label?: ReactNode;
  optional?: boolean;
  height?: number;
  clearButtonText?: string;
  value: string;
  onChange: (value: string) => void;
  isInvalid?: boolean;
  errorMessage?: ReactNode;
}) {
  return (
    <button
      type="button"
      onClick={() =>
        props.onChange(
          "data:image/png;base64,iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mNk+M9QDwADhgGAWjR9awAAAABJRU5ErkJggg==",
        )
      }
    >
      sign {props.label}
    </button>
  );
}
/**
 * The data URL goes straight into the image source, so a value from the pad above can be shown
 * without conversion.
 */
export const SignatureImage = (props: {
  signatureDataUrl: string;
  alt?: string | undefined;
  align?: "left";
}) => <img src={props.signatureDataUrl} alt={props.alt} />;
/**
 * The status "empty" selects the fill label; with any other status the view label is shown.
 */
export function FillableField(props: {
  label: string;
  status: string;
  statusLabel: string;
  statusPreset: string;
  placeholder?: string | undefined;
  fillButtonLabel: string;
  viewButtonLabel: string;
  onFillClick?: (() => void) | undefined;
  onViewClick?: (() => void) | undefined;
  errorMessage?: ReactNode;
}) {
  return (
    <button type="button" onClick={props.onFillClick}>
      {props.label} {props.status === "empty" ? props.fillButtonLabel : props.viewButtonLabel}
    </button>
  );
}
