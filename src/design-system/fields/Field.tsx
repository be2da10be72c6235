import type { CSSProperties, HTMLAttributes, LabelHTMLAttributes, ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { FieldContainer } from "./FieldContainer.tsx";
import { FieldDescription } from "./FieldDescription.tsx";
import { FieldError } from "./FieldError.tsx";
import type { FieldSize } from "./FieldSize.ts";
import { InputLabel } from "./InputLabel.tsx";

/** What every field shows around its box. */
export type FieldLooks = {
  label?: ReactNode;
  /** Stands before the label. */
  labelEmoji?: string | undefined;
  /** Stands after the label. */
  hotspot?: ReactNode;
  /** Says so after the label. */
  optional?: boolean | undefined;
  description?: ReactNode;
  /** Marks the box as invalid, too. */
  errorMessage?: ReactNode;
  fixedWidth?: CSSProperties["width"];
  /** `false` makes the field as wide as what it holds. */
  fullWidth?: boolean | undefined;
  $size?: FieldSize | undefined;
};

export type FieldProps = FieldLooks & {
  /** From the toolkit: `useTextField`, `useNumberField` and their like return all three. */
  labelProps?: LabelHTMLAttributes<HTMLLabelElement>;
  descriptionProps?: HTMLAttributes<HTMLElement>;
  errorMessageProps?: HTMLAttributes<HTMLElement>;
  className?: string | undefined;
  style?: CSSProperties | undefined;
  /** The box, an `InputContainer` for the most part. */
  children: ReactNode;
};

/** Puts label, help and error round the box of an input control. */
export function Field(props: FieldProps) {
  const { t } = useTranslation();
  const { label, labelEmoji, hotspot, optional, description, errorMessage, children, className, style } =
    props;
  return (
    <FieldContainer
      $fixedWidth={props.fixedWidth}
      $fullWidth={props.fullWidth}
      $size={props.$size}
      $hasLabel={Boolean(label)}
      className={className}
      style={style}
    >
      {label && (
        <InputLabel hotspot={hotspot} {...props.labelProps}>
          {labelEmoji && `${labelEmoji} `}
          {label}
          {optional && ` (${t("Optional")})`}
        </InputLabel>
      )}
      {children}
      {description && <FieldDescription {...props.descriptionProps}>{description}</FieldDescription>}
      {errorMessage && <FieldError {...props.errorMessageProps}>{errorMessage}</FieldError>}
    </FieldContainer>
  );
}
