/*
 * Draws booking actions as small icon buttons, in the order given and with the translated label as
 * the button's name. Hidden actions are left out, whereas disabled ones are drawn as disabled
 * unless the caller removes them.
 */
import { useTranslation } from "react-i18next";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import type { BookingMenuItem } from "./useBookingMenu.ts";

export interface BookingActionIconsProps {
  /**
   * Their ids serve as keys, so they must differ within one list.
   */
  actions: readonly BookingMenuItem[];
}

export function BookingActionIcons({ actions }: BookingActionIconsProps) {
  const { t } = useTranslation();
  return actions
    .filter(({ hidden }) => !hidden)
    .map(({ id, i18nLabel, iconName, color, disabled, onClick }) => (
      <IconButton
        extraTouchPadding
        key={id}
        $size="small"
        $color={color}
        iconName={iconName}
        buttonName={t(i18nLabel)}
        isDisabled={disabled}
        onPress={onClick}
      />
    ));
}
