/*
 * Draws the items of a menu as a React Aria list, without the hidden ones. The remaining props,
 * which `MenuButton` takes from its menu trigger, go to the list untouched. `$size` sets the
 * list's class and the size of the icons.
 */
import clsx from "clsx";
import type { AriaMenuOptions } from "react-aria/useMenu";
import { Menu as List, MenuItem as ListItem } from "react-aria-components/Menu";
import { useTranslation } from "react-i18next";
import type { ButtonSize } from "../buttons/ButtonProps.ts";
import { Icon } from "../icons/Icon.tsx";
import { sizeClass } from "../icons/iconSize.ts";
import { Loader } from "../loader/Loader.tsx";
import colors from "../typography/colorTheme.module.css";
import type { MenuItem } from "./MenuItem.ts";
import styles from "./menuList.module.css";

export type MenuListProps = AriaMenuOptions<object> & { items: MenuItem[]; $size: ButtonSize };

/** The actions of a menu, to be chosen by mouse, touch, arrow keys or first letters. */
export function MenuList({ items, $size, ...menu }: MenuListProps) {
  const { t } = useTranslation();
  return (
    <List {...menu} className={clsx(styles.list, styles[$size])}>
      {items
        .filter(({ hidden }) => !hidden)
        .map(({ id, label, i18nLabel, iconName, color = "neutral", disabled, loading, onClick }) => {
          // A translation key wins over `label`. The same text goes to `textValue`, because the
          // item's children are not a plain string and choosing by first letters needs one.
          const text = i18nLabel ? t(i18nLabel) : label;
          // The `id` serves as key for React and for the list, so it must be unique within a menu.
          // An item that is loading is disabled even if `disabled` is false, so its `onClick` is
          // not called.
          return (
            <ListItem
              key={id}
              id={id}
              textValue={text}
              isDisabled={disabled || loading}
              onAction={onClick}
              className={clsx(styles.item, colors[color])}
            >
              {loading ? (
                <span className={clsx(styles.loader, sizeClass($size, true))}>
                  <Loader size="medium" />
                </span>
              ) : (
                <Icon iconName={iconName} size={$size} downSize />
              )}
              {text}
            </ListItem>
          );
        })}
    </List>
  );
}
