/*
 * Wraps three of the booking writer's methods as mutations, so that a page gets a promise for each
 * and a pending flag for confirming and rejecting.
 */
import { useMutation, useQueryClient } from "@tanstack/react-query";
import { refreshOnceAfter } from "./bookingCache.ts";
import { getBookingWriter } from "./bookingWriter.ts";

/** Each answers with the saved booking, or rejects. */
export function useBookingMutations() {
  const queryClient = useQueryClient();
  const writer = getBookingWriter(queryClient);
  const confirm = useMutation({ mutationFn: writer.confirmBooking });
  const reject = useMutation({ mutationFn: writer.rejectBooking });
  const cancel = useMutation({ mutationFn: writer.cancelBooking });
  return {
    confirmBooking: confirm.mutateAsync,
    isConfirming: confirm.isPending,
    rejectBooking: reject.mutateAsync,
    isRejecting: reject.isPending,
    cancelBooking: cancel.mutateAsync,
    // Takes a function rather than a running promise, so that `refreshOnceAfter` is what starts
    // the writes.
    inOneGo: <Result>(writes: () => Promise<Result>) => refreshOnceAfter(queryClient, writes),
  };
}
