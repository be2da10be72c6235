// What the rules of commission patterns and reward programmes mean, also where a stored one leaves a field out.
import { type CatalogueStatus, VALUE_TYPE } from "../../../contracts/catalogue.ts";
import type { CommissionPattern, CommissionRule } from "../../../contracts/records/CommissionPattern.ts";
import {
  POINTS_ON_PURCHASE_TYPE,
  type RewardCollectionRule,
} from "../../../contracts/records/RewardProgram.ts";

/** Stands for every item of a kind, every tag or every member. */
export const ALL = "ALL";

export type CompleteCommissionRule = ReturnType<typeof completeCommissionRule>;

/** Also says so of what is not there, or says nothing of its status. */
export const isActive = (rules: { status?: CatalogueStatus } | null | undefined): boolean =>
  rules?.status !== "inactive";

/** What can be chosen now, and what a record was made with. */
export const listActiveOptions = <Option extends { value: string; data: { status?: CatalogueStatus } }>(
  options: readonly Option[],
  recordedId: string | undefined,
): Option[] => options.filter(({ value, data }) => isActive(data) || value === recordedId);

/** Without a type of work or a kind of item a rule pays nothing. */
export const completeCommissionRule = (
  { memberIds, commsType, commsValue, includesRedemption, ...rule }: CommissionRule,
  version: CommissionPattern["version"],
) => ({
  ...rule,
  memberIds: memberIds ?? [ALL],
  commsType: commsType ?? (version === 2 ? VALUE_TYPE.Amount : VALUE_TYPE.Percentage),
  commsValue: commsValue || 0,
  includesRedemption: includesRedemption ?? false,
});

/** Without a type a rule gives no points, whatever its number. */
export const completeCollectionRule = ({
  pointsOnPurchaseType,
  pointsOnPurchase,
  ...rule
}: RewardCollectionRule) => ({
  ...rule,
  pointsOnPurchaseType: pointsOnPurchaseType ?? POINTS_ON_PURCHASE_TYPE.ABSOLUTE,
  pointsOnPurchase: (pointsOnPurchaseType && pointsOnPurchase) || 0,
});
