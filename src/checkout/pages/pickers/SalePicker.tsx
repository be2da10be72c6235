/*
 * Draws a dialog of tiles from which one option, or several, can be set on the sale. The caller
 * supplies translation keys, options that carry their own choose callback, and the list's error
 * and reload function. A press runs that callback and then closes the dialog unless staysOpen is
 * set. What is chosen is not kept here: it comes back through each option's isActive.
 */
import clsx from "clsx";
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { Badge } from "../../../design-system/badges/Badge.tsx";
import { STATUS_BADGE_PRESETS } from "../../../design-system/badges/STATUS_BADGE_PRESETS.ts";
import { ReadingFailure } from "../../../design-system/toasts/ReadingFailure.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { TextContext } from "../../../design-system/typography/TextContext.tsx";
import { CheckoutDialog } from "../CheckoutDialog.tsx";
import { useCheckoutActions } from "../store/useCheckoutStore.ts";
import styles from "./pickers.module.css";

interface PickerOption {
  /**
   * Serves as the React key, so it must be unique within the options.
   */
  id: string;
  name: string | undefined;
  /** Stored markup. */
  description?: string;
  /** Takes the place of the description. */
  avatar?: ReactNode;
  /**
   * Whether the option is chosen for this sale, which is shown as the pressed state of its tile.
   */
  isActive: boolean;
  choose: () => void;
}

export interface SalePickerProps {
  texts: { i18nHeader: string; i18nLead: string; i18nClear: string; i18nClearLead: string };
  options: readonly PickerOption[];
  /**
   * Closes the dialog afterwards even when staysOpen is set.
   */
  onClear: () => void;
  /** For choosing several. */
  staysOpen?: boolean;
  /**
   * A failed reading is shown above the tiles with a retry; options that are already there stay
   * usable.
   */
  list: { error: Error | null; refreshData: () => unknown };
}

/** Chooses something for the whole sale, or takes it off. */
export function SalePicker({ texts, options, onClear, staysOpen, list }: SalePickerProps) {
  const { t } = useTranslation();
  const { onActiveModalUpdated } = useCheckoutActions();
  // Builds a click handler rather than running anything at once. The choice reaches the store
  // before the modal is dismissed.
  const thenClose = (choose: () => void) => () => {
    choose();
    onActiveModalUpdated(null);
  };
  // A tile with an avatar has neither description nor badge, so its active state shows through the
  // style and aria-pressed alone.
  return (
    <CheckoutDialog header={t(texts.i18nHeader)}>
      <div className={styles.picker}>
        <Text $colorTheme="subtle">{t(texts.i18nLead)}</Text>
        <ReadingFailure failure={list.error} onRetry={list.refreshData} />
        <div className={styles.tiles}>
          {options.map(({ id, name, description, avatar, isActive, choose }) => (
            <button
              key={id}
              type="button"
              aria-pressed={isActive}
              className={clsx(styles.tile, avatar && styles.member, isActive && styles.active)}
              onClick={staysOpen ? choose : thenClose(choose)}
            >
              {avatar}
              <Text $preset="h5" $clampTextRow={2}>
                {name || "-"}
              </Text>
              {!avatar && <TextContext className={styles.description} markup={description || "-"} />}
              {!avatar && isActive && <Badge {...STATUS_BADGE_PRESETS.active} />}
            </button>
          ))}
          <button type="button" className={clsx(styles.tile, styles.clear)} onClick={thenClose(onClear)}>
            <Text $preset="h5" $clampTextRow={3}>
              {t(texts.i18nClear)}
            </Text>
            <Text $preset="subtitle">{t(texts.i18nClearLead)}</Text>
          </button>
        </div>
      </div>
    </CheckoutDialog>
  );
}
