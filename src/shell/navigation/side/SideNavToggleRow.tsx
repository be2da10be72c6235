/*
 * Draws a button whose icon and label tell what a press will do: expandLeft and "Collapse" while
 * expanded, else expandRight and "Expand". It keeps no state, so it changes only when the caller
 * passes another isExpanded.
 */
import { useTranslation } from "react-i18next";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import styles from "./DesktopSideNav.module.css";

export interface SideNavToggleRowProps {
  isExpanded: boolean;
  onClick: () => void;
}

export function SideNavToggleRow({ isExpanded, onClick }: SideNavToggleRowProps) {
  const { t } = useTranslation();
  return (
    <div className={styles.toggleRow}>
      <IconButton
        iconName={isExpanded ? "expandLeft" : "expandRight"}
        aria-label={t(isExpanded ? "Collapse" : "Expand")}
        className={styles.toggle}
        onPress={onClick}
      />
    </div>
  );
}
