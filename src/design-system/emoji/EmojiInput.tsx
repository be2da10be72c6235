/*
 * Lets one emoji be chosen or removed in a popover, while the owner holds the value. The button
 * shows `value` and opens the popover; what the picker inside reports goes through `take` to the
 * owner. The state kept here is whether the popover is open, so an owner that does not pass the
 * new `value` back leaves the button as it was.
 */
import { type ReactNode, useState } from "react";
import { useTranslation } from "react-i18next";
import type { ButtonSize } from "../buttons/ButtonProps.ts";
import { IconButton } from "../buttons/IconButton.tsx";
import { Stack } from "../layout/Stack.tsx";
import { PopoverCard } from "../popovers/PopoverCard.tsx";
import { PopoverTrigger } from "../popovers/PopoverTrigger.tsx";
import type { TriggerElement } from "../popovers/usePopoverTrigger.ts";
import { InlineText } from "../typography/InlineText.tsx";
import { Text } from "../typography/Text.tsx";
import { EmojiPicker } from "./EmojiPicker.tsx";
import styles from "./emoji.module.css";

export type EmojiInputProps = {
  value?: string | null | undefined;
  /** Called with one emoji, or an empty text. */
  onChange?: ((emoji: string) => void) | undefined;
  /**
   * Stands above the button and begins its spoken name: "Icon" with 💅 gives "Icon 💅", and with no
   * emoji the trailing blank is trimmed. Without a label, the name begins with the translated
   * "ChooseEmoji" instead.
   */
  label?: string | undefined;
  description?: ReactNode;
  /**
   * Has an effect only together with `label`, since the word is written behind it.
   */
  optional?: boolean | undefined;
  /** Stands in the button while there is no emoji. */
  placeholder?: string | undefined;
  /**
   * Goes to the built-in button, as do `size` and `placeholder`; a `trigger` that is handed in
   * keeps its own settings.
   */
  isDisabled?: boolean | undefined;
  size?: ButtonSize | undefined;
  /** Any button of the kit, instead of the one that shows the emoji. */
  trigger?: TriggerElement | undefined;
};

/** One emoji, such as that of a category. */
export function EmojiInput(props: EmojiInputProps) {
  const { onChange, label, description, optional, placeholder = "+", isDisabled, size = "medium" } = props;
  const value = props.value ?? "";
  const { t } = useTranslation();
  const [isOpen, setOpen] = useState(false);

  // Serves both choosing and removing: a removal arrives as an empty text and closes the popover
  // just the same.
  function take(emoji: string) {
    onChange?.(emoji);
    setOpen(false);
  }

  return (
    <Stack $size="S_100">
      {label && (
        <Text $preset="subtitle">
          {label}
          {optional && (
            <InlineText $preset="subtitle" $colorTheme="subtle">{` (${t("Optional")})`}</InlineText>
          )}
        </Text>
      )}
      <PopoverTrigger
        placement="bottom start"
        aria-label={t("ChooseEmoji")}
        isOpen={isOpen}
        onOpenChange={setOpen}
        trigger={
          props.trigger ?? (
            <IconButton
              $size={size}
              $color="subtle"
              isDisabled={isDisabled}
              aria-label={[label ?? t("ChooseEmoji"), value].join(" ").trim()}
              className={styles.trigger}
            >
              <span className={value ? styles.chosen : styles.placeholder}>{value || placeholder}</span>
            </IconButton>
          )
        }
      >
        <PopoverCard className={styles.card}>
          <EmojiPicker value={value} onChange={take} />
        </PopoverCard>
      </PopoverTrigger>
      {description && (
        <Text $preset="pSmall" $colorTheme="subtle">
          {description}
        </Text>
      )}
    </Stack>
  );
}
