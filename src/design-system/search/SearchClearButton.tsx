import type { RefObject } from "react";
import { useTranslation } from "react-i18next";
import type { SearchFieldState } from "react-stately/useSearchFieldState";
import type { ButtonColor } from "../buttons/ButtonProps.ts";
import { IconButton } from "../buttons/IconButton.tsx";

export type SearchClearButtonProps = {
  state: SearchFieldState;
  input: RefObject<HTMLInputElement | null>;
  isDisabled?: boolean | undefined;
  $color: ButtonColor;
  /** Called after the text was taken out. */
  onReset?: (() => void) | undefined;
  /** Folds the search away, be there a text or not. */
  onCollapse?: (() => void) | undefined;
};

export function SearchClearButton(props: SearchClearButtonProps) {
  const { state, input, isDisabled, $color, onReset, onCollapse } = props;
  const { t } = useTranslation();
  const hasText = state.value !== "";
  if (!hasText && !onCollapse) return null;

  function clearAndClose() {
    if (hasText) {
      state.setValue("");
      onReset?.();
    }
    onCollapse?.();
  }

  return (
    <IconButton
      iconName="close"
      $size="small"
      $color={$color}
      aria-label={onCollapse ? t("Close") : t("ClearSearch")}
      isDisabled={isDisabled}
      // Escape clears for those who use the keyboard.
      excludeFromTabOrder={!onCollapse}
      preventFocusOnPress
      // At the start of the press: a phone would fold its keyboard away otherwise.
      onPressStart={() => onCollapse || input.current?.focus()}
      onPress={clearAndClose}
    />
  );
}
