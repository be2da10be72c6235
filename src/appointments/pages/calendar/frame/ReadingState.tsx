/*
 * Lays a veil and a notice over the calendar when bookings are missing or could not be read, going
 * by flags from the calendar context. The button in the error notice starts the same refresh as
 * the reload button in the toolbar.
 */
import { useTranslation } from "react-i18next";
import { Button } from "../../../../design-system/buttons/Button.tsx";
import { Icon } from "../../../../design-system/icons/Icon.tsx";
import { Loader } from "../../../../design-system/loader/Loader.tsx";
import { Text } from "../../../../design-system/typography/Text.tsx";
import { useAppointmentsCalendarContext } from "../AppointmentsCalendarContext.ts";
import styles from "./frame.module.css";

/** Days that are not read yet must not pass for free ones. It floats, so that nothing below it jumps. */
export function ReadingState() {
  const { t } = useTranslation();
  const { isIncomplete, hasFailed, isFetching, onRefreshClicked } = useAppointmentsCalendarContext();
  // The flags combine: isIncomplete alone gives the veil and the loading notice, both together
  // give the veil and the error. With hasFailed alone there is no veil, so the bookings already
  // read stay in plain view.
  if (!isIncomplete && !hasFailed) return null;
  return (
    <>
      {isIncomplete && <div className={styles.veil} />}
      {hasFailed ? (
        <div role="alert" className={styles.notice}>
          <Icon iconName="error" size="small" color="danger" />
          <Text>{t(isIncomplete ? "BookingsNotLoaded" : "BookingsNotRefreshed")}</Text>
          <Button $size="small" $isLoading={isFetching} onPress={onRefreshClicked}>
            {t("TryAgain")}
          </Button>
        </div>
      ) : (
        <div role="status" className={styles.notice}>
          <Loader size="small" />
          <Text>{t("LoadingBookings")}</Text>
        </div>
      )}
    </>
  );
}
