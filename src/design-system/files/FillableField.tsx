/*
 * Renders a field that stands for a separate form, in one of two shapes. An empty field that may
 * be filled becomes a button that calls `onFillClick`. Otherwise a box shows the placeholder or a
 * badge and, once the form is no longer empty, a view button if there is a handler for it. Nothing
 * is kept here, so the caller has to pass a new `status` when the form moves on.
 */
import clsx from "clsx";
import { type CSSProperties, useId } from "react";
import { useTranslation } from "react-i18next";
import type { BadgePreset } from "../badges/BADGE_PRESETS.ts";
import { Badge, type BadgeProps } from "../badges/Badge.tsx";
import { IconButton } from "../buttons/IconButton.tsx";
import { SolidButton } from "../buttons/SolidButton.tsx";
import { Field, type FieldLooks } from "../fields/Field.tsx";
import { InputContainer } from "../fields/InputContainer.tsx";
import { PlaceholderText } from "../fields/PlaceholderText.tsx";
import { ValueContainer } from "../fields/ValueContainer.tsx";
import { ValueText } from "../fields/ValueText.tsx";
import { Text } from "../typography/Text.tsx";
import styles from "./FillableField.module.css";

export type FillableFieldProps = Pick<
  FieldLooks,
  "label" | "description" | "errorMessage" | "fixedWidth" | "fullWidth" | "$size"
> & {
  /** How far the form behind the field has got. Any other status shows the caller's badge. */
  status?: "empty" | "draft" | "completed" | (string & {}) | undefined;
  /** Both together take the place of the badge of the status. */
  statusPreset?: BadgePreset | undefined;
  statusLabel?: string | undefined;
  placeholder?: string | undefined;
  viewButtonLabel?: string | undefined;
  onViewClick?: (() => void) | undefined;
  fillButtonLabel?: string | undefined;
  onFillClick?: (() => void) | undefined;
  /** `false` keeps an empty field from being a button. */
  emptyClickable?: boolean | undefined;
  readMode?: boolean | undefined;
  className?: string | undefined;
  style?: CSSProperties | undefined;
};

/**
 * There is no entry for "empty", so such a field has no badge unless the caller gives one. The
 * partial record makes the lookup of an unknown status count as possibly `undefined`.
 */
const BADGES: Partial<Record<string, BadgeProps>> = {
  completed: { preset: "success", i18nLabel: "Completed" },
  draft: { preset: "warning", i18nLabel: "Draft" },
};

/** Opens a form of its own, and tells how far that has got. */
export function FillableField(props: FillableFieldProps) {
  const { label, status = "empty", $size = "large", onFillClick, readMode, emptyClickable = true } = props;
  const { t } = useTranslation();
  const id = useId();
  const isEmpty = status === "empty";
  // All four must hold. In `readMode`, with `emptyClickable` off or without a handler, an empty
  // field falls back to the box with its placeholder. A "draft" is not fillable even if
  // `onFillClick` is given.
  const isFillable = isEmpty && onFillClick && !readMode && emptyClickable;
  // In the button case the label is drawn here and held back from `Field`, as both would use the
  // same `id`. The button is named by that label and its own text together, such as "Consent form
  // Fill", which tells several such fields apart.
  return (
    <Field {...props} $size={$size} label={isFillable ? undefined : label} labelProps={{ id }}>
      {isFillable ? (
        <>
          <Text id={id} $clampTextRow={1}>
            {label}
          </Text>
          <SolidButton
            id={`${id}-fill`}
            aria-labelledby={`${id} ${id}-fill`}
            iconName="edit"
            className={clsx(styles.fill, styles[$size])}
            onPress={onFillClick}
          >
            {props.fillButtonLabel ?? t("Fill")}
          </SolidButton>
        </>
      ) : (
        <InputContainer
          role="group"
          aria-labelledby={label ? id : undefined}
          $size={$size}
          $invalid={Boolean(props.errorMessage)}
          $readMode={readMode}
        >
          <ValueContainer>
            <ValueText>
              {/* A pale text in a faded box could not be read. */}
              {isEmpty &&
                (readMode ? props.placeholder : <PlaceholderText>{props.placeholder}</PlaceholderText>)}
              <StatusBadge {...props} />
            </ValueText>
            {!isEmpty && props.onViewClick && (
              <IconButton iconName="eye" $size="small" isDisabled={readMode} onPress={props.onViewClick}>
                {props.viewButtonLabel ?? t("View")}
              </IconButton>
            )}
          </ValueContainer>
        </InputContainer>
      )}
    </Field>
  );
}

function StatusBadge({ status = "empty", statusPreset: preset, statusLabel: label }: FillableFieldProps) {
  // A preset without a label, or a label without a preset, is ignored: "draft" with just a
  // `statusPreset` still shows the Draft badge. An unknown status without both finds no entry, and
  // nothing is drawn.
  const badge = preset && label ? { preset, label } : BADGES[status];
  return badge && <Badge size="small" {...badge} />;
}
