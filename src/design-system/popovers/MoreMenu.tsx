import { useTranslation } from "react-i18next";
import { IconButton, type IconButtonProps } from "../buttons/IconButton.tsx";
import { MenuButton, type MenuButtonProps } from "./MenuButton.tsx";

export interface MoreMenuProps
  extends Pick<MenuButtonProps, "items" | "placement" | "minWidth">,
    Pick<IconButtonProps, "$size" | "$isLoading" | "buttonRef" | "className"> {
  /** Takes the place of "More". */
  buttonName?: string;
}

/** More would lie below the menu's edge, where nobody looks for them. */
const MOST_MEDIUM_ITEMS = 6;

/** Three dots, behind which a page or a row keeps its other actions. */
export function MoreMenu({ items, placement = "bottom left", minWidth = 200, ...button }: MoreMenuProps) {
  const { t } = useTranslation();
  return (
    <MenuButton
      items={items}
      placement={placement}
      minWidth={minWidth}
      $size={items.filter(({ hidden }) => !hidden).length > MOST_MEDIUM_ITEMS ? "small" : "medium"}
      trigger={<IconButton iconName="moreHorizontal" buttonName={t("More")} extraTouchPadding {...button} />}
    />
  );
}
