/*
 * Shows how far a running merge is, as a bar and as a percentage. If the status cannot be read,
 * the last known percentage stays and a warning with a button to close is added below. Closing
 * only hides the dialog: the job is held by the hook on the page, which goes on polling.
 */
import { useTranslation } from "react-i18next";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { Stack } from "../../../design-system/layout/Stack.tsx";
import { ProgressBar } from "../../../design-system/loader/ProgressBar.tsx";
import { Toast } from "../../../design-system/toasts/Toast.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import type { useCombineCustomers } from "./useCombineCustomers.ts";

export interface CombineProgressProps
  extends Pick<ReturnType<typeof useCombineCustomers>, "combineProgress" | "isStatusUnreadable"> {
  /**
   * Called by the button in the warning alone; while the status is readable, nothing drawn here
   * closes the dialog.
   */
  onClose: () => void;
}

export function CombineProgress({ combineProgress, isStatusUnreadable, onClose }: CombineProgressProps) {
  const { t } = useTranslation();
  return (
    <Stack $size="S_200">
      <Text>{t("CombineInProgress")}</Text>
      <ProgressBar label={t("CombineInProgress")} percent={combineProgress} />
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
