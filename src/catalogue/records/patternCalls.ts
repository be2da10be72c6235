// The calls of commission patterns and reward programmes. Each list comes in one answer.
import type { CommissionPattern } from "../../../contracts/records/CommissionPattern.ts";
import type { RewardProgram } from "../../../contracts/records/RewardProgram.ts";
import { getAuthHeaders } from "../../core/identity/getAuthHeaders.ts";
import { catalogueApi } from "../../core/services/serviceClients.ts";
import { takeAnswer, takeBody } from "../../core/services/takeAnswer.ts";

interface Owner {
  businessId: string;
}

/**
 * One path serves several calls, told apart by method: POST lists and PUT saves.
 */
const PATTERNS = "/b/{businessId}/commission/patterns";
/**
 * Here DELETE uses the same path too, with the programme's id in the body.
 */
const PROGRAMS = "/b/{businessId}/rewardprograms";

/**
 * Puts together path, body and headers for the calls that name only the business in their path. It
 * is generic so that each body keeps its own type for the check against the contract.
 */
const ask = async <Body>(businessId: string, body: Body) => ({
  params: { path: { businessId } },
  body,
  headers: await getAuthHeaders(),
});

/**
 * Takes result straight from the body, so this list relies on the service sending one.
 */
export const callListCommissionPatterns = async ({ businessId }: Owner): Promise<CommissionPattern[]> =>
  (await takeBody(catalogueApi.POST(PATTERNS, await ask(businessId, { businessId })))).result;

/**
 * The pattern's own id travels in the body, as the path has no place for it.
 */
export const callPutCommissionPattern = async (
  { businessId }: Owner,
  pattern: CommissionPattern,
): Promise<CommissionPattern> => takeBody(catalogueApi.PUT(PATTERNS, await ask(businessId, pattern)));

/**
 * Does not use ask, because this path needs patternId besides the business.
 */
export const callDeleteCommissionPattern = async (
  { businessId }: Owner,
  patternId: string,
): Promise<unknown> =>
  takeAnswer(
    catalogueApi.DELETE("/b/{businessId}/commission/patterns/{patternId}", {
      params: { path: { businessId, patternId } },
      headers: await getAuthHeaders(),
    }),
  );

/**
 * Unlike the patterns, an answer without a body or without a result is read as an empty list.
 */
export const callListRewardPrograms = async ({ businessId }: Owner): Promise<RewardProgram[]> =>
  (await takeAnswer(catalogueApi.POST(PROGRAMS, await ask(businessId, { businessId }))))?.result ?? [];

/**
 * Resolves with the programme as the service answers it, not with the one sent.
 */
export const callPutRewardProgram = async (
  { businessId }: Owner,
  program: RewardProgram,
): Promise<RewardProgram> => takeBody(catalogueApi.PUT(PROGRAMS, await ask(businessId, program)));

/**
 * The id goes in the body; without it the request would name no programme, since the path is that
 * of the whole collection.
 */
export const callDeleteRewardProgram = async ({ businessId }: Owner, programId: string): Promise<unknown> =>
  takeAnswer(catalogueApi.DELETE(PROGRAMS, await ask(businessId, { programId })));
