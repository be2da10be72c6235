// The industry codes that e-invoices name a seller's business by. The list is the tax authority's published file.
import { useQuery } from "@tanstack/react-query";
import * as z from "zod/mini";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { SETTINGS } from "../../core/configuration/settings.ts";
import { logger } from "../../core/logging/logger.ts";

export const MSIC_CODE_PATTERN = /^\d{5}$/;

const msicCode = z.object({
  Code: z.string().check(z.regex(MSIC_CODE_PATTERN)),
  Description: z.string(),
  "MSIC Category Reference": z.string(),
});
type MsicCode = z.infer<typeof msicCode>;

export const NO_MSIC_CODE: MsicCode = {
  Code: "00000",
  Description: "NOT APPLICABLE",
  "MSIC Category Reference": "",
};

const WITHOUT_FILE: readonly MsicCode[] = [NO_MSIC_CODE];

/** Holds "00000" alone while the file loads, and where the deployment has none or a broken one. */
export function useMsicCodes() {
  const address = SETTINGS.industryCodes;
  const { data, isLoading } = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.STATIC],
    queryKey: QUERY_KEYS.invoices.industryCodes(address),
    queryFn: () => fetchMsicCodes(address),
    enabled: address !== "",
    retry: false,
    meta: { cache: false },
  });
  return { MSIC_CODES: data ?? WITHOUT_FILE, isComplete: data !== undefined, isLoading };
}

async function fetchMsicCodes(address: string): Promise<readonly MsicCode[]> {
  try {
    const answer = await fetch(address);
    const rows = z
      .array(msicCode)
      .check(z.minLength(1))
      .parse(await answer.json());
    // Options need a value of their own, so the first row of a code counts.
    const byCode = Map.groupBy([NO_MSIC_CODE, ...rows], ({ Code }) => Code);
    return [...byCode.values()].flatMap((same) => same.slice(0, 1));
  } catch (failure) {
    logger.warn("[e-invoice] The industry codes could not be read", failure);
    throw failure;
  }
}
