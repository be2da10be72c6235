/*
 * Draws the emoji or icon, the label and, if wanted, the description of one option. The texts come
 * from `SelectItem.ts`, which puts a translated text before a plain one.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { Icon } from "../icons/Icon.tsx";
import { ListBoxItemDescription } from "../lists/ListBoxItemDescription.tsx";
import { ListBoxItemLabel } from "../lists/ListBoxItemLabel.tsx";
import { InlineText } from "../typography/InlineText.tsx";
import { readDescription, readLabel, type SelectItem } from "./SelectItem.ts";
import styles from "./select.module.css";

export type SelectItemContentProps = {
  item: SelectItem;
  isSmall: boolean;
  hasDescription: boolean | undefined;
  /** Stands in place of emoji, icon and label. */
  children?: ReactNode;
};

/** What an option shows, in the list and, while it is chosen, in the trigger. */
export function SelectItemContent({ item, isSmall, hasDescription, children }: SelectItemContentProps) {
  const { t } = useTranslation();
  // Falsy when descriptions are not wanted and when the option has none, so that no empty line is
  // drawn.
  const description = hasDescription && readDescription(t, item);
  // Null or undefined `children` fall back to the item's own looks, so a custom drawing may
  // decline an option.
  return (
    <>
      <ListBoxItemLabel className={styles.label}>
        {children ?? (
          <>
            {item.emoji ? <span>{item.emoji}</span> : <Icon iconName={item.iconName} size="small" />}
            <InlineText $preset={isSmall ? "p" : "pLarge"} className={styles.text}>
              {readLabel(t, item)}
            </InlineText>
          </>
        )}
      </ListBoxItemLabel>
      {description && <ListBoxItemDescription>{description}</ListBoxItemDescription>}
    </>
  );
}
