/*
 * Loads the emojis for the language of the page, narrows them by the search text and lays them out
 * in lines that fit the measured width. The search field handles the keys, and the pointer reports
 * through the grid; both set `active`, which the grid, the preview and the field's
 * `aria-activedescendant` follow. Choosing and removing both leave through `onChange`, and the
 * chosen emoji itself stays with the owner.
 */
import { type KeyboardEvent, useId, useMemo, useState } from "react";
import { useTranslation } from "react-i18next";
import { useTessaroScreenBreakpoint } from "../../core/device/useTessaroScreenBreakpoint.ts";
import { useLateModule } from "../behaviour/useLateModule.ts";
import { IconButton } from "../buttons/IconButton.tsx";
import { useContainerSize } from "../buttons/useContainerSize.ts";
import { InputContainer } from "../fields/InputContainer.tsx";
import { InputValue } from "../fields/InputValue.tsx";
import { ValueContainer } from "../fields/ValueContainer.tsx";
import { Icon } from "../icons/Icon.tsx";
import { LoadFailure } from "../loader/LoadFailure.tsx";
import { Text } from "../typography/Text.tsx";
import { CELL_SIZE, EmojiGrid, GRID_PADDING, nameCell } from "./EmojiGrid.tsx";
import { EmojiPreview } from "./EmojiPreview.tsx";
import styles from "./emoji.module.css";
import { findEmojiLoader, findEmojis } from "./emojiData.ts";
import { layOutEmojis, moveInRows } from "./layOutEmojis.ts";

export type EmojiPickerProps = {
  value: string;
  /** Called with the chosen emoji, or an empty text. */
  onChange: (emoji: string) => void;
};

/** All emojis, found by their names and by what they stand for in the language of the page. */
export function EmojiPicker({ value, onChange }: EmojiPickerProps) {
  const { t, i18n } = useTranslation();
  const { isTouchScreen } = useTessaroScreenBreakpoint();
  const gridId = useId();
  const [search, setSearch] = useState("");
  // A position in `found`, not in `rows`, so titles do not count. It is undefined while no emoji
  // is active, and then the arrow keys left and right move the text cursor.
  const [active, setActive] = useState<number>();
  // `all` is undefined until the list has arrived, which is how "Loading" is told apart from a
  // search that found nothing.
  const { module: all, hasFailed, retry } = useLateModule(findEmojiLoader(i18n.language));
  const found = useMemo(() => findEmojis(all ?? [], search), [all, search]);
  const { containerRef, containerSize } = useContainerSize();
  // As many whole cells as fit beside the padding: a width of 366 gives (366 - 16) / 35 = 10. A
  // width of 0 would give -1, so at least one column is kept for the layout.
  const columns = Math.max(1, Math.floor((containerSize.width - GRID_PADDING) / CELL_SIZE));
  const rows = useMemo(() => layOutEmojis(found, columns), [found, columns]);
  // Also undefined when `active` lies past the end of `found`, so Enter then takes nothing and no
  // missing cell is named to screen readers.
  const shown = active === undefined ? undefined : found[active];

  // Text and position change together, because a new search puts other emojis at the old
  // positions. Blanks alone count as no search, so nothing is active and Enter takes nothing.
  function find(text: string) {
    setSearch(text);
    // Enter takes the first one.
    setActive(text.trim() === "" ? undefined : 0);
  }

  function move(event: KeyboardEvent) {
    if (event.key === "Enter" && shown) {
      event.preventDefault();
      onChange(shown.emoji);
    }
    // Without a cell to leave, the left and right keys belong to the text.
    const isArrow = /^Arrow(Up|Down)$/.test(event.key) || (active !== undefined && /^Arrow/.test(event.key));
    if (!isArrow) return;
    // Keeps the text cursor where it is while the arrow moves through the grid.
    event.preventDefault();
    // The result may be undefined: going up from the first line leaves the grid, and left and
    // right belong to the text again.
    setActive(moveInRows(rows, active, event.key));
  }

  return (
    <div className={styles.picker}>
      <InputContainer $size="medium" className={styles.search}>
        <ValueContainer>
          <Icon iconName="search" size="small" />
          <InputValue
            ref={isTouchScreen ? undefined : focusAtOnce}
            role="combobox"
            aria-expanded
            aria-controls={gridId}
            aria-activedescendant={shown && nameCell(gridId, active)}
            aria-label={t("SearchEmoji")}
            placeholder={t("SearchEmoji")}
            autoComplete="off"
            value={search}
            onChange={({ target }) => find(target.value)}
            onKeyDown={move}
          />
          {value && (
            <IconButton
              iconName="close"
              $size="small"
              className={styles.close}
              aria-label={t("RemoveEmoji")}
              onPress={() => onChange("")}
            />
          )}
        </ValueContainer>
      </InputContainer>
      <div ref={containerRef} className={styles.body}>
        {hasFailed && <LoadFailure retry={retry}>{t("EmojisNotLoaded")}</LoadFailure>}
        {!all && !hasFailed && <Text $colorTheme="subtle">{`${t("Loading")}...`}</Text>}
        {all && found.length === 0 && <Text $colorTheme="subtle">{t("NoEmojiFound")}</Text>}
        {found.length > 0 && (
          <EmojiGrid id={gridId} rows={rows} active={active} onActive={setActive} onChosen={onChange} />
        )}
      </div>
      <EmojiPreview active={shown} value={value} onRemove={() => onChange("")} />
    </div>
  );
}

/**
 * Kept outside the component so that it is the same function at each render. React calls a new ref
 * function again after every render, which would pull the focus back into the field each time. It
 * is called with null when the field goes away.
 */
const focusAtOnce = (input: HTMLInputElement | null) => input?.focus();
