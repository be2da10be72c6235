/*
 * Draws a label line with the value in large type below it and an optional subtitle under that.
 * Strings and numbers get this look's own typography, while other nodes are placed as the caller
 * made them. `Value` decides whether the value can be pressed for editing. While fetching, one
 * skeleton takes the place of both value and subtitle, so the press area is absent as well.
 */
import clsx from "clsx";
import type { ReactNode } from "react";
import { PressArea } from "../../behaviour/PressArea.tsx";
import { Icon } from "../../icons/Icon.tsx";
import { Skeleton } from "../../loader/Skeleton.tsx";
import { InlineText } from "../../typography/InlineText.tsx";
import { Text } from "../../typography/Text.tsx";
import { isWritten, type LabelledValueProps, nameOf } from "./LabelledValueProps.ts";
import { LabelMark } from "./LabelMark.tsx";
import styles from "./values.module.css";

export type EmphasisLabelledValueProps = LabelledValueProps & {
  subtitle?: ReactNode;
  /** A press on the value opens what changes it. */
  onEdit?: () => void;
  /**
   * Works only together with `onEdit`; alone it just gives a written value the dotted class.
   */
  isEditable?: boolean;
};

/** A large value under a small label. */
export function EmphasisLabelledValue(props: EmphasisLabelledValueProps) {
  const { label, subtitle, isFetching } = props;
  return (
    <div className={styles.emphasis}>
      <div className={styles.head}>
        <LabelMark {...props} color="subtle" />
        {isWritten(label) ? (
          <>
            <InlineText $colorTheme="subtle">{label}</InlineText>
            {props.hotspot}
          </>
        ) : (
          label
        )}
      </div>
      {isFetching ? <Skeleton size="xlarge" /> : <Value {...props} />}
      {!isFetching &&
        (isWritten(subtitle) ? (
          <Text $preset="pSmall" $colorTheme="subtle">
            {subtitle}
          </Text>
        ) : (
          subtitle
        ))}
    </div>
  );
}

function Value(props: EmphasisLabelledValueProps) {
  const { children, isEditable, onEdit } = props;
  // A type check and not a truth test, so 0 is still drawn as a heading. Mixed content such as `RM
  // {total}` arrives as an array and therefore goes out without the heading type.
  const value = isWritten(children) ? (
    <Text $preset="h3" className={clsx(isEditable && styles.dotted)}>
      {children}
    </Text>
  ) : (
    children
  );
  // Either prop alone leaves a value that cannot be pressed. With both, the press area takes its
  // accessible name from the label or `name`.
  if (!isEditable || !onEdit) return value;
  return (
    <PressArea className={styles.editable} aria-label={nameOf(props)} onPress={onEdit}>
      {value}
      <Icon iconName="edit" size="xsmall" color="subtle" />
    </PressArea>
  );
}
