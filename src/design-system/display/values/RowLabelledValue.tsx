/*
 * Builds the content of a row once and puts it into a press area if there is an `onEdit`, or else
 * into a plain `div`. Strings and numbers are wrapped in `Text`, and other nodes are drawn as they
 * come.
 */
import { PressArea } from "../../behaviour/PressArea.tsx";
import { Skeleton } from "../../loader/Skeleton.tsx";
import { Text } from "../../typography/Text.tsx";
import { isWritten, type LabelledValueProps, nameOf } from "./LabelledValueProps.ts";
import { LabelMark } from "./LabelMark.tsx";
import styles from "./values.module.css";

export type RowLabelledValueProps = LabelledValueProps & {
  /** A press on the row opens what changes the value. */
  onEdit?: () => void;
};

/** Label and value at both ends of a row, for phones. */
export function RowLabelledValue(props: RowLabelledValueProps) {
  const { label, children, isFetching, onEdit } = props;
  const row = {
    className: styles.mobileRow,
    children: (
      <>
        <div className={styles.head}>
          <LabelMark {...props} color="subtle" />
          {isWritten(label) ? <Text $colorTheme="subtle">{label}</Text> : label}
          {props.hotspot}
        </div>
        {isFetching ? (
          <Skeleton size="large" skeletonWidthPercentage={30} />
        ) : isWritten(children) ? (
          <Text className={styles.atEnd}>{children}</Text>
        ) : (
          children
        )}
      </>
    ),
  };
  // Fetching does not matter here: the row can be pressed while the skeleton shows. A label that
  // is an element needs `name`, or the press area gets no accessible name from `nameOf`.
  return onEdit ? <PressArea {...row} aria-label={nameOf(props)} onPress={onEdit} /> : <div {...row} />;
}
