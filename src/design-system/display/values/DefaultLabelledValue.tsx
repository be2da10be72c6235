/*
 * Draws a label with its value below it, or two skeletons while the value is being fetched. Label
 * and value may each be plain writing, which gets the text styles here, or a node, which is drawn
 * as it is. One flag kept here folds the value away, and an optional button copies it.
 */
import clsx from "clsx";
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { Chevron } from "../../buttons/Chevron.tsx";
import { IconButton } from "../../buttons/IconButton.tsx";
import { Skeleton } from "../../loader/Skeleton.tsx";
import { CopyButton } from "../../popovers/CopyButton.tsx";
import { Text } from "../../typography/Text.tsx";
import { FieldLabel } from "./FieldLabel.tsx";
import { isWritten, type LabelledValueProps, nameOf } from "./LabelledValueProps.ts";
import { LabelMark } from "./LabelMark.tsx";
import styles from "./values.module.css";

export type DefaultLabelledValueProps = LabelledValueProps & {
  /** Indents it. */
  padding?: boolean;
  /** Copied in place of the value. */
  copyValue?: string;
  /** Lets people copy the value, where there is one to copy. */
  showCopyButton?: boolean;
  /** A press on the label hides and shows the value. */
  collapsible?: boolean;
  isCollapsedByDefault?: boolean;
  /** In a form the label is plainer. */
  isInForm?: boolean;
};

export function DefaultLabelledValue(props: DefaultLabelledValueProps) {
  const { label, children, isFetching, padding, isInForm, collapsible } = props;
  const { t } = useTranslation();
  // Starts closed only if both props are set: `isCollapsedByDefault` without `collapsible` would
  // hide a value that no button could bring back. Later changes of these props do not move it.
  const [isOpen, setOpen] = useState(!(collapsible && props.isCollapsedByDefault));
  // A node has no text to copy, so without a `copyValue` it gives "", and the copy button is then
  // left out even if `showCopyButton` is set. The button does not depend on `isOpen`: a folded
  // value can still be copied.
  const copyValue = props.copyValue ?? (isWritten(children) ? String(children) : "");
  return (
    <div className={clsx(styles.column, isInForm && styles.inForm, padding && styles.padded)}>
      {isFetching ? (
        <>
          <Skeleton size="large" style={{ minWidth: 120 }} />
          <Skeleton size="large" skeletonWidthPercentage={50} />
        </>
      ) : (
        <>
          <div className={styles.head}>
            <LabelMark {...props} />
            {isWritten(label) ? (
              <FieldLabel $preset={isInForm ? "pLarge" : undefined} hotspot={props.hotspot}>
                {label}
              </FieldLabel>
            ) : (
              label
            )}
            {collapsible && (
              <IconButton
                className={styles.toggle}
                aria-label={nameOf(props)}
                aria-expanded={isOpen}
                onPress={() => setOpen(!isOpen)}
              >
                <Chevron isOpen={isOpen} />
              </IconButton>
            )}
          </div>
          {isOpen && (isWritten(children) ? <Text $colorTheme="subtle">{children}</Text> : children)}
          {props.showCopyButton && copyValue && (
            <div className={styles.copy}>
              <CopyButton
                copyValue={copyValue}
                trigger={<IconButton $size="small" $color="brand" iconName="copy" aria-label={t("Copy")} />}
              />
            </div>
          )}
        </>
      )}
    </div>
  );
}
