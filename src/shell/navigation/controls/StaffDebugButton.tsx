/*
 * Offers a button that opens the overwrite dialog, drawn only when the evaluated permission marks
 * a Zentrik administrator.
 */
import { useAppStore } from "../../../core/session/AppContext.ts";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";

/** For the staff of the dashboard's maker, who speak English. */
export function StaffDebugButton() {
  const isStaff = useAppStore((state) => state.evaluatedPermission.isZentrikAdmin);
  const setOpenedModal = useAppStore((state) => state.setOpenedModal);
  // Must stay below the hooks, which React needs in the same order on each render.
  if (!isStaff) return null;
  return (
    <IconButton
      extraTouchPadding
      iconName="debug"
      $color="danger"
      aria-label="Debug"
      onPress={() => setOpenedModal("OVERWRITE_MODAL", true)}
    />
  );
}
