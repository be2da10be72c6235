// The branches' terminals at their malls. Nothing here counts as fresh: each page that opens reads again.
import { useMutation, useQuery, useQueryClient } from "@tanstack/react-query";
import type { TangentTestInput } from "../../../contracts/records/TangentConfig.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import {
  callGetTangentConfig,
  callListTangentConfigs,
  callPutTangentConfig,
  callTestTangentConnection,
} from "./tangentCalls.ts";
import { type TangentFormValues, toTangentConfigInput, toTangentFormValues } from "./tangentForm.ts";

const { tangentConfigs, tangentConfig } = QUERY_KEYS.integrations;

const useBusinessId = () => useAppContext().business?.businessId ?? "";

export function useTangentConfigs() {
  const businessId = useBusinessId();
  return useQuery({
    queryKey: tangentConfigs(businessId),
    queryFn: () => callListTangentConfigs(businessId),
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
  /** The edited fields alone: all others are sent as they are stored then. */
  changes?: Partial<TangentFormValues>;
  /** Stays as it is without one. */
  enabled?: boolean;
}

export function useUpsertTangentConfig() {
  const queryClient = useQueryClient();
  const businessId = useBusinessId();
  return useMutation({
    networkMode: "always",
    async mutationFn({ branchId, changes, enabled }: TangentEdit) {
      const { config } = await callGetTangentConfig(businessId, branchId);
      const values = { ...toTangentFormValues(config), ...changes };
      const input = toTangentConfigInput(values, enabled ?? config?.enabled ?? false);
      const saved = await callPutTangentConfig(businessId, branchId, input);
      queryClient.setQueryData(tangentConfig(businessId, branchId), saved);
      return saved;
    },
    // Also after a failure: it may have been the answer that got lost.
    onSettled(_saved, _failure, { branchId }) {
      void queryClient.invalidateQueries({ queryKey: tangentConfigs(businessId) });
      void queryClient.invalidateQueries({ queryKey: tangentConfig(businessId, branchId) });
    },
  });
}

export function useTestTangentConnection() {
  const businessId = useBusinessId();
  return useMutation({
    networkMode: "always",
    mutationFn: (input: TangentTestInput) => callTestTangentConnection(businessId, input),
  });
}
