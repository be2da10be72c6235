/*
 * Joins the known figures into one short text, such as (2 / 30 / 120), on a button whose popover
 * lists each of them with its icon and label. While loading, a placeholder stands there instead;
 * with no figure known, nothing is drawn.
 */
import { useTranslation } from "react-i18next";
import { IconButton } from "../../design-system/buttons/IconButton.tsx";
import { Icon } from "../../design-system/icons/Icon.tsx";
import { Skeleton } from "../../design-system/loader/Skeleton.tsx";
import { PopoverCard } from "../../design-system/popovers/PopoverCard.tsx";
import { PopoverTrigger } from "../../design-system/popovers/PopoverTrigger.tsx";
import { InlineText } from "../../design-system/typography/InlineText.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import type { TextPreset } from "../../design-system/typography/textAttributes.ts";
import styles from "./CountPopover.module.css";

export interface CollectionCount {
  /**
   * Zero counts as absent here, unlike in the two fields below.
   */
  selected?: number | undefined;
  loaded?: number | undefined;
  total?: number | undefined;
}

export interface CountPopoverProps extends CollectionCount {
  isLoading?: boolean | undefined;
  /** These take the place of the usual names. */
  selectedLabel?: string | undefined;
  loadedLabel?: string | undefined;
  totalLabel?: string | undefined;
  /**
   * Comes before the figures in the button's accessible name and heads the popover.
   */
  description?: string | undefined;
  textPreset?: TextPreset;
}

const PLACE = { minHeight: 28, width: 48 };

/** How many records of a list are selected, loaded and there at all; a press tells which number is which. */
export function CountPopover(props: CountPopoverProps) {
  const { isLoading, selected, loaded, total, description, textPreset = "h3" } = props;
  const { t } = useTranslation();
  if (isLoading) return <Skeleton size="medium" style={PLACE} />;

  // Their order here is their order in the text. With 0 selected, 30 loaded and 120 in total, the
  // first value becomes undefined and the text is (30 / 120).
  const figures = [
    // "0 / 30" would read as "none of 30".
    { value: selected || undefined, label: props.selectedLabel ?? t("Selected"), iconName: "checked" },
    { value: loaded, label: props.loadedLabel ?? t("Loaded"), iconName: "loaded" },
    { value: total, label: props.totalLabel ?? t("Total"), iconName: "database" },
  ] as const;
  // Compares with undefined instead of testing for truth, so a loaded or total of 0 stays: an
  // empty list reads (0 / 0).
  const shown = figures.filter(({ value }) => value !== undefined);
  if (shown.length === 0) return null;

  const text = `(${shown.map(({ value }) => value).join(" / ")})`;
  return (
    <PopoverTrigger
      placement="bottom end"
      trigger={
        <IconButton aria-label={description ? `${description} ${text}` : text}>
          <InlineText $preset={textPreset} $colorTheme="subtle" className={styles.count}>
            {text}
          </InlineText>
        </IconButton>
      }
    >
      <PopoverCard maxWidth={350} className={styles.figures}>
        {description && <Text>{description}</Text>}
        {shown.map(({ value, label, iconName }) => (
          <div key={iconName} className={styles.figure}>
            <Icon iconName={iconName} size="small" />
            <Text>{label}</Text>
            <Text className={styles.value}>{value}</Text>
          </div>
        ))}
      </PopoverCard>
    </PopoverTrigger>
  );
}
