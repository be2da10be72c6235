/*
 * Draws an entry of the closed bar as a bare icon link, with its name floating beside it when
 * asked for. The name is drawn through a portal into the app layout, away from the column that
 * scrolls, and so its place has to be measured from the link.
 */
import clsx from "clsx";
import { useState } from "react";
import { createPortal } from "react-dom";
import { Icon } from "../../../design-system/icons/Icon.tsx";
import { findAppLayout } from "../../../design-system/overlays/appLayout.ts";
import { NavLink } from "./NavLink.tsx";
import type { SideNavTileProps } from "./SideNavTileProps.ts";
import styles from "./sideNav.module.css";

/** An entry of the closed bar. Its name shows beside it under the mouse and with the keyboard's focus. */
export function SideNavIconTile(props: SideNavTileProps) {
  const { label, href, iconKey, newFeature, selectedMenuItem, onClick } = props;
  // Place and visibility in one: undefined hides the name, and a number, 0 included, shows it at
  // that height.
  const [nameTop, setNameTop] = useState<number>();
  const isSelected = selectedMenuItem === href;
  // Called for a mouse and for focus that the browser would show, so a touch does not bring up the
  // name.
  const showName = ({ currentTarget }: { currentTarget: HTMLElement }) => {
    const { top, height } = currentTarget.getBoundingClientRect();
    // The middle of the link, from the top of the window: top 100 and height 40 give 120.
    setNameTop(top + height / 2);
  };
  // Serves both leaving and blur, so whichever comes first hides the name.
  const hideName = () => setNameTop(undefined);
  return (
    <>
      <NavLink
        href={href}
        onClick={onClick}
        isCurrent={isSelected}
        aria-label={label}
        className={clsx(styles.iconTile, isSelected && styles.selected)}
        onPointerEnter={(event) => event.pointerType === "mouse" && showName(event)}
        onPointerLeave={hideName}
        onFocus={(event) => event.target.matches(":focus-visible") && showName(event)}
        onBlur={hideName}
      >
        <Icon
          iconName={iconKey}
          variant={isSelected ? "solid" : "outline"}
          color={isSelected ? "brand" : "default"}
        />
        {newFeature && <span className={styles.newDot} />}
      </NavLink>
      {nameTop !== undefined &&
        createPortal(
          <span aria-hidden className={styles.name} style={{ top: nameTop }}>
            {label}
          </span>,
          findAppLayout(),
        )}
    </>
  );
}
