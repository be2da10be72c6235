import { useId } from "react";
import { useTranslation } from "react-i18next";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { Toast } from "../../../design-system/toasts/Toast.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import styles from "./CombineProgress.module.css";
import type { useCombineCustomers } from "./useCombineCustomers.ts";

export interface CombineProgressProps
  extends Pick<ReturnType<typeof useCombineCustomers>, "combineProgress" | "isStatusUnreadable"> {
  onClose: () => void;
}

export function CombineProgress({ combineProgress, isStatusUnreadable, onClose }: CombineProgressProps) {
  const { t } = useTranslation();
  const labelId = useId();
  return (
    <Stack $size="S_200">
      <Text id={labelId}>{t("CombineInProgress")}</Text>
      <div
        role="progressbar"
        aria-labelledby={labelId}
        aria-valuenow={combineProgress}
        className={styles.track}
      >
        <div className={styles.fill} style={{ width: `${combineProgress}%` }} />
      </div>
      <Text>{combineProgress}%</Text>
      {isStatusUnreadable && (
        <div role="alert">
          <Toast
            toastId=""
            variant="banner"
            color="warning"
            hideClose
            title={t("CombineStatusUnreadable")}
            moreActions={
              <Button $size="small" onPress={onClose}>
                {t("Close")}
              </Button>
            }
          >
            {t("CombineStatusUnreadableDesc")}
          </Toast>
        </div>
      )}
    </Stack>
  );
}
