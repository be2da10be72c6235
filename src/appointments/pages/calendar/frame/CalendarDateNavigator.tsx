import { memo } from "react";
import { useTranslation } from "react-i18next";
import { Button } from "../../../../design-system/buttons/Button.tsx";
import { IconButton } from "../../../../design-system/buttons/IconButton.tsx";
import { useCalendarActions } from "../AppointmentsCalendarContext.ts";
import styles from "./frame.module.css";

export interface CalendarDateNavigatorProps {
  hideToday?: boolean;
  /** In place of a step of the view. */
  onStep?: ((next: boolean) => void) | undefined;
}

export const CalendarDateNavigator = memo(function CalendarDateNavigator(props: CalendarDateNavigatorProps) {
  const { t } = useTranslation();
  const { onNextClicked, onTodayClicked } = useCalendarActions();
  const { hideToday, onStep = onNextClicked } = props;
  return (
    <div className={styles.buttons}>
      <Button $size="small" iconName="back" aria-label={t("Previous")} onPress={() => onStep(false)} />
      {!hideToday && (
        <IconButton $size="small" onPress={onTodayClicked}>
          {t("Today")}
        </IconButton>
      )}
      <Button $size="small" iconName="forward" aria-label={t("Next")} onPress={() => onStep(true)} />
    </div>
  );
});
