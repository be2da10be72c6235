import { translateFieldError } from "../../core/values/translateFieldError.ts";
import { getErrorMessages } from "../display/formHelpers/getErrorMessages.ts";
import { Toast } from "../toasts/Toast.tsx";

export interface FormErrorsBannerProps {
  errors: object;
  /** Text keys for fields whose own name is none. */
  fieldNames?: Readonly<Record<string, string>> | undefined;
  toastId?: string;
}

/** One line for each field of a form that is wrong. */
export function FormErrorsBanner({
  errors,
  fieldNames = {},
  toastId = "form-errors",
}: FormErrorsBannerProps) {
  const lines = Object.entries(errors).flatMap(([name, error]) => {
    const line = translateFieldError(fieldNames[name] ?? name, getErrorMessages(error));
    return line ? <div key={name}>{line}</div> : [];
  });
  if (lines.length === 0) return null;
  return (
    <Toast toastId={toastId} variant="banner" color="danger" iconName="error" hideClose>
      {lines}
    </Toast>
  );
}
