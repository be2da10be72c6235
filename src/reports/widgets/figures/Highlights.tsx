/*
 * Lays out a handful of labelled figures, in two columns on a small screen and in up to four on
 * others. The layout depends on the order of the items, as the first two stay side by side on a
 * phone.
 */
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { InfoPopover } from "../../../design-system/display/InfoPopover.tsx";
import { ColumnLayout } from "../../../design-system/display/layouts/ColumnLayout.tsx";
import { LabelledValue } from "../../../design-system/display/values/LabelledValue.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import styles from "./figures.module.css";

interface Highlight {
  /**
   * Also the React key, so no two items may share a label.
   */
  label: string;
  value: string;
  explanation?: string;
}

export interface HighlightsProps {
  items: readonly Highlight[];
  /** On a phone, those from the third on take a row each. */
  hasLongEnd?: boolean;
}

/** The few figures that are looked at first. */
export function Highlights({ items, hasLongEnd }: HighlightsProps) {
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  // Places count from 0. With four items and hasLongEnd, places 0 and 1 share a row on a phone,
  // and 2 and 3 fill one each. The value is clamped to one line, so its title keeps the full text
  // within reach.
  const values = items.map(({ label, value, explanation }, place) => (
    <div
      key={label}
      className={styles.highlight}
      style={isSmallScreen && hasLongEnd && place > 1 ? WHOLE_ROW : undefined}
    >
      <LabelledValue
        variant="emphasis"
        label={label}
        hotspot={explanation && <InfoPopover description={explanation} maxWidth="300px" />}
      >
        <Text $preset="h3" $clampTextRow={1} title={value}>
          {value}
        </Text>
      </LabelledValue>
    </div>
  ));
  return isSmallScreen ? (
    <ColumnLayout templateColumns="1fr 1fr">{values}</ColumnLayout>
  ) : (
    <ColumnLayout columns={4} minColumnWidth={170} $variant="text-grid">
      {values}
    </ColumnLayout>
  );
}

/**
 * From the first grid line to the last, which spans both columns of the phone's layout.
 */
const WHOLE_ROW = { gridColumn: "1 / -1" };
