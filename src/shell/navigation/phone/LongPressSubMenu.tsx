import { type ReactNode, useLayoutEffect, useRef, useState } from "react";
import { useNavigate } from "react-router";
import { useAppStore } from "../../../core/session/AppContext.ts";
import { useStableCallback } from "../../../design-system/behaviour/useStableCallback.ts";
import { getNavPath, type NavItem } from "../NavItem.ts";
import { followLongPress } from "./followLongPress.ts";
import { SubMenu } from "./SubMenu.tsx";

export interface LongPressSubMenuProps {
  subItems: readonly NavItem[];
  /** The tile of the group. What a tap on it does is its own affair. */
  children: ReactNode;
}

/** Shows what is in a group while a finger rests on its tile, and opens the entry on which the finger is lifted. */
export function LongPressSubMenu({ subItems, children }: LongPressSubMenuProps) {
  const navigate = useNavigate();
  const setDrawerOpen = useAppStore((state) => state.onIsBottomNavOpenUpdated);
  const tileRef = useRef<HTMLDivElement>(null);
  const rowsRef = useRef<HTMLUListElement>(null);
  const [isOpen, setOpen] = useState(false);
  const [row, setRow] = useState(-1);

  const follow = useStableCallback((y: number) => setRow(findRow(rowsRef.current, y)));
  const release = useStableCallback((y: number | undefined) => {
    const item = y === undefined ? undefined : subItems[findRow(rowsRef.current, y)];
    setOpen(false);
    setRow(-1);
    if (item === undefined) return;
    void navigate(getNavPath(item));
    setDrawerOpen(false);
  });
  useLayoutEffect(() => {
    const tile = tileRef.current;
    return tile
      ? followLongPress(tile, { onStart: () => setOpen(true), onMove: follow, onEnd: release })
      : undefined;
  }, [follow, release]);

  return (
    <div ref={tileRef}>
      {children}
      {isOpen && <SubMenu subItems={subItems} highlighted={row} tileRef={tileRef} rowsRef={rowsRef} />}
    </div>
  );
}

function findRow(rows: HTMLElement | null, y: number): number {
  return [...(rows?.children ?? [])].findIndex((row) => {
    const { top, bottom } = row.getBoundingClientRect();
    return top <= y && y < bottom;
  });
}
