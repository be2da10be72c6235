// The branches' terminals at their malls. Nothing here counts as fresh: each page that opens reads again.
import { useMutation, useQuery, useQueryClient } from "@tanstack/react-query";
import type { TangentTestInput } from "../../../contracts/records/TangentConfig.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { settleWrite } from "../../core/services/lostAnswers.ts";
import { type Changes, holdsChanges, resolveChanges } from "../../core/services/recordChanges.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import {
  callGetTangentConfig,
  callListTangentConfigs,
  callPutTangentConfig,
  callTestTangentConnection,
} from "./tangentCalls.ts";
import { type TangentFormValues, toTangentConfigInput, toTangentFormValues } from "./tangentForm.ts";

const { tangentConfigs, tangentConfig } = QUERY_KEYS.integrations;

/**
 * An empty string stands for a business that is not known yet; the queries below stay disabled on
 * it.
 */
const useBusinessId = () => useAppContext().business?.businessId ?? "";

export function useTangentConfigs() {
  const businessId = useBusinessId();
  return useQuery({
    queryKey: tangentConfigs(businessId),
    queryFn: () => callListTangentConfigs(businessId),
    // Drops the entries that have no config: of three entries with one unset, two configs remain.
    // The cache keeps the full answer, since select only shapes what the caller sees.
    select: (entries) => entries.flatMap(({ config }) => config ?? []),
    enabled: businessId !== "",
  });
}

export function useTangentConfig(branchId: string) {
  const businessId = useBusinessId();
  return useQuery({
    queryKey: tangentConfig(businessId, branchId),
    queryFn: () => callGetTangentConfig(businessId, branchId),
    enabled: businessId !== "" && branchId !== "",
  });
}

interface TangentEdit {
  branchId: string;
  /** All other fields are sent as they are stored then. */
  changes?: Changes<TangentFormValues>;
  /** Stays as it is without one. */
  enabled?: boolean;
}

/**
 * Reads the stored config, lays the changes over it and sends the whole record, then puts the
 * answer into the cache.
 */
export function useUpsertTangentConfig() {
  const queryClient = useQueryClient();
  const businessId = useBusinessId();
  return useMutation({
    async mutationFn({ branchId, changes = {}, enabled }: TangentEdit) {
      const read = () => callGetTangentConfig(businessId, branchId);
      // Asks the server and not the cache, so that fields the caller did not change go out with
      // their latest stored values.
      const { config, hasPassword } = await read();
      const stored = toTangentFormValues(config);
      // The resolved changes come last and win over the stored values; without changes the stored
      // values are sent again.
      const values = { ...stored, ...resolveChanges<TangentFormValues>(changes, stored) };
      // An explicit choice wins, false included; then the stored state counts, and a branch
      // without a config starts disabled.
      const input = toTangentConfigInput(values, enabled ?? config?.enabled ?? false);
      // Separates the password from the fields that a later read can be compared with.
      const { password, ...readable } = input;
      // The second function finds out by reading whether the write took effect: it answers the
      // record if the stored values match those sent, and undefined if that cannot be told.
      const saved = await settleWrite(
        () => callPutTangentConfig(businessId, branchId, input),
        async () => {
          // No answer tells whether a password has replaced another.
          if (password && hasPassword) return undefined;
          const now = await read();
          // The mall's name is added from the form values, so that it is compared along with the
          // fields of the input.
          const isDone = now.config && holdsChanges(now.config, { ...readable, mallName: values.mallName });
          return isDone ? now : undefined;
        },
      );
      // Shows the saved config at once; the list, which has a key of its own, catches up through
      // the invalidation below.
      queryClient.setQueryData(tangentConfig(businessId, branchId), saved);
      return saved;
    },
    // Also after a failure: it may have been the answer that got lost.
    onSettled(_saved, _failure, { branchId }) {
      // Neither refresh is awaited, so the mutation settles without waiting for them.
      void queryClient.invalidateQueries({ queryKey: tangentConfigs(businessId) });
      void queryClient.invalidateQueries({ queryKey: tangentConfig(businessId, branchId) });
    },
  });
}

export function useTestTangentConnection() {
  const businessId = useBusinessId();
  return useMutation({
    mutationFn: (input: TangentTestInput) => callTestTangentConnection(businessId, input),
  });
}
