/*
 * Draws the two arrows that turn a calendar's pages. The props come ready from the calendar hooks,
 * and the translated labels follow the spread so that they replace the toolkit's own.
 */
import type { AriaButtonProps } from "react-aria/useButton";
import { useTranslation } from "react-i18next";
import { IconButton } from "../buttons/IconButton.tsx";
import styles from "./calendar.module.css";

export type CalendarPageButtonsProps = { previous: AriaButtonProps; next: AriaButtonProps };

/** Turn a calendar to the months before and after. */
export function CalendarPageButtons({ previous, next }: CalendarPageButtonsProps) {
  const { t } = useTranslation();
  return (
    <div className={styles.pages}>
      <IconButton {...previous} iconName="chevronLeft" aria-label={t("PreviousMonth")} />
      <IconButton {...next} iconName="chevronRight" aria-label={t("NextMonth")} />
    </div>
  );
}
