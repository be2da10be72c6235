/*
 * Starts a merge, follows its job and reports how it ended, and also holds whether the dialog is
 * open. An answer with a job id stores a job, which switches the status query on; an answer
 * without one counts as a completed merge. When a poll brings a final status, an effect clears the
 * job and either refreshes the caches or reports the failure. As the job lives here and not in the
 * dialog, it is followed even after the dialog was closed.
 */
import { useMutation, useQuery, useQueryClient } from "@tanstack/react-query";
import { useEffect, useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import type { CombineCustomersRequest } from "../../../../contracts/services/CustomerCalls.ts";
import { refreshBookings } from "../../../appointments/records/bookingCache.ts";
import { QUERY_KEYS } from "../../../core/cache/QUERY_KEYS.ts";
import { OutcomeUnknown } from "../../../core/services/lostAnswers.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import { useStableCallback } from "../../../design-system/behaviour/useStableCallback.ts";
import { useGlobalToasts } from "../../../shell/frame/useGlobalToasts.ts";
import { callGetCombineJobStatus } from "../../records/combineCalls.ts";
import { dropListedCustomers } from "../../records/customerLists.ts";
import { useRecentCustomerChanges } from "../../records/useRecentCustomers.ts";
import { useShouldHideCustomerContacts } from "../../records/useShouldHideCustomerContacts.ts";
import { createMergeStarter } from "./startCombining.ts";

const COMBINE_JOB_POLL_INTERVAL_MS = 3000;

const COMPLETED = "completed";
const FAILED = "failed";

/**
 * The request is kept beside the id because complete needs to know who was merged, long after the
 * mutation has ended.
 */
interface CombineJob {
  jobId: string;
  request: CombineCustomersRequest;
}

/** Begins a merge of customers, follows it and tells how it ended. */
export function useCombineCustomers() {
  const { t } = useTranslation();
  const queryClient = useQueryClient();
  const businessId = useAppContext().business?.businessId ?? "";
  const { addToast } = useGlobalToasts();
  const { removeFromRecentCustomers } = useRecentCustomerChanges();
  const { shouldHideContacts: hidesContacts } = useShouldHideCustomerContacts();
  const [isCombineModalOpen, setIsCombineModalOpen] = useState(false);
  const [job, setJob] = useState<CombineJob>();
  // Passed without being called, so React creates the starter once. It has to outlast a single
  // submission, or it could not recognise a retry of an earlier merge.
  const [startCombining] = useState(createMergeStarter);

  // Two presses can fall between two drawings.
  const isBusy = useRef(false);
  const submission = useMutation({
    mutationFn: (request: CombineCustomersRequest) =>
      startCombining({ businessId, hidesContacts, ...request }),
    onSuccess({ jobId }, request) {
      if (jobId) setJob({ jobId, request });
      else complete(request);
    },
    onError(failure) {
      // The dialog says when nobody knows whether it has begun.
      if (!(failure instanceof OutcomeUnknown)) tellFailure();
    },
    onSettled() {
      isBusy.current = false;
    },
  });

  const status = useQuery({
    queryKey: QUERY_KEYS.customers.combineJobStatus(businessId, job?.jobId ?? ""),
    // Without a job the query is disabled, so the fallback id is there for the types and is not
    // asked about.
    queryFn: () => callGetCombineJobStatus({ businessId, jobId: job?.jobId ?? "" }),
    enabled: job !== undefined,
    // The next poll is the next try; one more in between spares people a false alarm.
    retry: 1,
    // Polling stops at a final status. Any other, or none yet because the first poll failed, leads
    // to another poll after 3000 ms.
    refetchInterval: ({ state }) =>
      state.data?.status === COMPLETED || state.data?.status === FAILED
        ? false
        : COMBINE_JOB_POLL_INTERVAL_MS,
    refetchIntervalInBackground: true,
    // The same job may be asked about again, and not remember how it looked the last time.
    gcTime: 0,
    meta: { cache: false },
  });

  // The merged customers leave the cached lists at once, and the invalidated queries follow in
  // their own time. Nothing here is awaited, so the toast does not depend on a refetch.
  function complete({ mainCustomerId, secondaryCustomerIds }: CombineCustomersRequest) {
    setIsCombineModalOpen(false);
    dropListedCustomers(queryClient, businessId, secondaryCustomerIds);
    removeFromRecentCustomers(...secondaryCustomerIds);
    void queryClient.invalidateQueries({ queryKey: QUERY_KEYS.customers.all });
    void queryClient.invalidateQueries({ queryKey: QUERY_KEYS.customers.byId(mainCustomerId, businessId) });
    void queryClient.invalidateQueries({ queryKey: QUERY_KEYS.media.all });
    refreshBookings(queryClient);
    addToast({
      toastId: createRandomId(),
      color: "success",
      size: "small",
      iconName: "tick",
      title: t("CombineSuccess"),
    });
  }

  const tellFailure = () =>
    addToast({
      toastId: createRandomId(),
      color: "danger",
      size: "small",
      iconName: "error",
      title: t("CombineFailed"),
    });

  const outcome = status.data?.status;
  // Clearing the job first makes an outcome count once, since a later call finds no job and
  // returns. The request can still be read afterwards, because setJob does not change the job of
  // the current render.
  const settle = useStableCallback((ended: string) => {
    if (!job || (ended !== COMPLETED && ended !== FAILED)) return;
    setJob(undefined);
    if (ended === COMPLETED) complete(job.request);
    else tellFailure();
  });
  useEffect(() => {
    if (outcome) settle(outcome);
  }, [outcome, settle]);

  // Before the first poll ends, both timestamps are 0, and 0 > 0 keeps the status from being
  // called unreadable. A later success is newer than the error and lifts the warning.
  return {
    isCombineModalOpen,
    // Resetting on opening and closing alike keeps the last error out of the next dialog.
    setIsCombineModalOpen(isOpen: boolean) {
      submission.reset();
      setIsCombineModalOpen(isOpen);
    },
    // The ref changes at once, whereas isSubmitting waits for the next render. It is released in
    // onSettled, after success and failure alike, so a refused merge can be tried again.
    submitCombine(request: CombineCustomersRequest) {
      if (isBusy.current) return;
      isBusy.current = true;
      submission.mutate(request);
    },
    isSubmitting: submission.isPending,
    /** Why the last request did not begin a merge. */
    submitError: submission.error,
    isCombineInProgress: job !== undefined,
    /** The merge may go on, but nobody can say how far it is. Unlike `isError`, it holds during the next poll. */
    isStatusUnreadable: status.errorUpdatedAt > status.dataUpdatedAt,
    combineProgress: status.data?.progress ?? 0,
  };
}
