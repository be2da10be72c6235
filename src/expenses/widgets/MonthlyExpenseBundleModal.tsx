/*
 * Lets the user pick a month, has its receipts bundled into a zip and downloads the result. The
 * export hook submits and follows the job; as soon as it yields an address, `useDownload` fetches
 * the file by itself, and the footer button turns from generating to downloading again. Closing
 * the dialog or picking another month resets the export, so an address never stands beside a month
 * that it was not made for.
 */
import { useEffect, useEffectEvent, useMemo, useState } from "react";
import { useTranslation } from "react-i18next";
import { shareOrDownloadUrl } from "../../core/device/shareOrDownloadFile.ts";
import { nowInSeconds } from "../../core/time/nowInSeconds.ts";
import { useTimeZone } from "../../core/time/useTimeZone.ts";
import { SolidButton } from "../../design-system/buttons/SolidButton.tsx";
import { Stack } from "../../design-system/layout/Stack.tsx";
import { ProgressBar } from "../../design-system/loader/ProgressBar.tsx";
import { Dialog } from "../../design-system/overlays/Dialog.tsx";
import { FooterButtonsGroup } from "../../design-system/overlays/FooterButtonsGroup.tsx";
import { Select } from "../../design-system/selects/Select.tsx";
import { FailureBanner } from "../../design-system/toasts/FailureBanner.tsx";
import { Text } from "../../design-system/typography/Text.tsx";
import { listBundleMonthOptions } from "../records/bundleMonths.ts";
import { useExpenseReceiptsBundleExport } from "../records/useExpenseReceiptsBundleExport.ts";
import { useExpenseScope } from "../records/useExpenseScope.ts";

export interface MonthlyExpenseBundleModalProps {
  isOpen: boolean;
  setOpen(isOpen: boolean): void;
}

/** One zip with the receipts of a month, for the accountant. */
export function MonthlyExpenseBundleModal({ isOpen, setOpen }: MonthlyExpenseBundleModalProps) {
  const { t } = useTranslation();
  const { timeZone } = useTimeZone();
  const { branchId } = useExpenseScope();
  // Computed again only for another time zone, not as time passes.
  const months = useMemo(() => listBundleMonthOptions(nowInSeconds(), timeZone), [timeZone]);
  const [chosen, setChosen] = useState<string>();
  // The first month stands in until one is chosen, and also if the chosen one is no longer listed.
  const month = months.find(({ value }) => value === chosen) ?? months[0];
  const { status, progress, downloadUrl, fileName, error, isOutOfTouch, startExport, reset } =
    useExpenseReceiptsBundleExport();
  const { download, failure } = useDownload(downloadUrl, fileName);
  const isBusy = status === "submitting" || status === "processing";
  // A finished job without an address has nothing to download, so it is shown as a failure.
  const hasFailed = status === "failed" || (status === "completed" && !downloadUrl);

  function start() {
    if (!month) return;
    const { fromDateTime, toDateTime, value } = month;
    // The value of the month goes into the file name, so that bundles of different months can be
    // told apart.
    startExport({ fromDateTime, toDateTime, branchId, fileName: `expense-bundle_${value}.zip` });
  }

  return (
    <Dialog
      isOpen={isOpen}
      setOpen={() => {
        // Forgets the submission. The job id becomes empty with it, which also ends the polling.
        reset();
        setOpen(false);
      }}
      isDismissable={!isBusy || isOutOfTouch}
      header={t("DownloadMonthlyExpenseBundle")}
      footer={
        <FooterButtonsGroup>
          <SolidButton $color="brand" $isLoading={isBusy} onPress={downloadUrl ? download : start}>
            {downloadUrl ? t("DownloadAgain") : t(isBusy ? "Generating" : "GenerateBundle")}
          </SolidButton>
        </FooterButtonsGroup>
      }
    >
      <Stack>
        <Text>{t("MonthlyBundleDescription")}</Text>
        <Select
          fullWidth
          label={t("Month")}
          items={months}
          selectedKey={month?.value}
          isDisabled={isBusy}
          onSelectionChange={(value) => {
            // What is ready is the bundle of the month before.
            reset();
            setChosen(value);
          }}
        />
        {isBusy && <Progress isSubmitting={status === "submitting"} progress={progress} />}
        {isOutOfTouch && <FailureBanner failure={{ message: t("BundleStatusUnknown") }} />}
        {hasFailed && <FailureBanner failure={{ message: error || t("GenericErrorMessage") }} />}
        {downloadUrl &&
          (failure ? (
            <FailureBanner failure={failure} />
          ) : (
            <Text role="status">{t("MonthlyBundleReady")}</Text>
          ))}
      </Stack>
    </Dialog>
  );
}

/** Downloads each address once by itself, and again on request. */
function useDownload(url: string | undefined, fileName = "expense-bundle.zip") {
  // A set that lives as long as the component. It is changed in place, since nothing drawn depends
  // on it.
  const [downloaded] = useState(() => new Set<string>());
  const [failure, setFailure] = useState<unknown>();
  function download() {
    // Takes away the message of the last attempt before the next one begins.
    setFailure(undefined);
    if (url) shareOrDownloadUrl({ url, fileName }).catch(setFailure);
  }
  // An effect event sees the latest `fileName` without making it a dependency, so a new name alone
  // starts no download.
  const downloadOnce = useEffectEvent((address: string) => {
    // If the effect runs twice for one address, the second run finds it in the set and does
    // nothing. The button calls `download` directly and is not held back.
    if (!downloaded.has(address)) download();
    downloaded.add(address);
  });
  useEffect(() => {
    if (url) downloadOnce(url);
  }, [url]);
  return { download, failure };
}

/**
 * Without a number only the step is named; 41.6 is shown as "(42%)", and 0 as "(0%)".
 */
function Progress({ isSubmitting, progress }: { isSubmitting: boolean; progress: number | undefined }) {
  const { t } = useTranslation();
  const step = t(isSubmitting ? "PreparingExport" : "GeneratingBundle");
  return (
    <Stack $size="S_100">
      <Text $colorTheme="subtle">{progress === undefined ? step : `${step} (${Math.round(progress)}%)`}</Text>
      <ProgressBar label={step} percent={progress} />
    </Stack>
  );
}
