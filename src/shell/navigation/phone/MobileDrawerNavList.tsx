/*
 * Draws the main menu as a grid and asks the store on each tap whether the router has to move.
 */
import { useNavigate } from "react-router";
import { useAppStore } from "../../../core/session/AppContext.ts";
import { MobileNavGrid } from "./MobileNavGrid.tsx";
import { useMobileNavItems } from "./useMobileNavItems.ts";

/** The whole main menu. */
export function MobileDrawerNavList() {
  const navigate = useNavigate();
  const clickTile = useAppStore((state) => state.onBottomNavTileClicked);
  return (
    <MobileNavGrid
      items={useMobileNavItems()}
      onOpen={(tilePath, isGroup) => {
        // A tap on a group such as Customers changes the drawer without navigating. For a page,
        // the path to use is the store's answer.
        const { shouldNavigate, path } = clickTile(tilePath, isGroup);
        if (shouldNavigate) void navigate(path);
      }}
    />
  );
}
