// What a new service begins with, what it needs to be saved, and what is sent.

import * as z from "zod/mini";
import { ALL_BRANCHES, PRICE_STRATEGY, VALUE_TYPE } from "../../../../../contracts/catalogue.ts";
import type { Service } from "../../../../../contracts/records/Service.ts";
import { filled } from "../../../../design-system/forms/textRules.ts";
import { EMPTY, text } from "../../details/fieldRules.ts";
import { ITEM_RULES, PRICE_CHECKS, PRICED_RULES, withOnePromotion, withTags } from "../itemForms.ts";

export const DEFAULT_SERVICE = {
  serviceId: "create",
  status: "active",
  duration: "PT1H",
  slotsPerBooking: 1,
  visibleOnline: false,
  priceStrategy: PRICE_STRATEGY.fixed,
  price: { amount: 0 },
  availBranches: [ALL_BRANCHES],
  dependsOnBranch: true,
  discountType: VALUE_TYPE.Percentage,
  discountValue: 0,
} satisfies Service;

export const SERVICE_DURATION_OPTIONS = ["PT15M", "PT30M", "PT1H", "PT2H"];

export const SERVICE_PRICE_STRATEGY_OPTIONS = [
  { value: PRICE_STRATEGY.fixed, i18nLabel: "FixedPrice", i18nDescription: "FixedPriceDesc" },
  { value: PRICE_STRATEGY.varied, i18nLabel: "VariedPrice", i18nDescription: "VariedPriceDesc" },
  { value: PRICE_STRATEGY.free, i18nLabel: "FreePrice", i18nDescription: "FreeDesc" },
  { value: PRICE_STRATEGY.custom, i18nLabel: "Custom", i18nDescription: "CustomDesc" },
] as const;

export const serviceFormSchema = z
  .looseObject({
    ...ITEM_RULES,
    ...PRICED_RULES,
    serviceId: filled,
    name: z.string(EMPTY),
    customMessage: text,
    duration: z
      .string(EMPTY)
      .check(z.refine((duration) => duration !== "P0D", { error: "ServiceDurationIsRequired" })),
    slotsPerBooking: z.number(EMPTY).check(z.positive({ error: "FieldAboveZero" })),
    visibleOnline: z.nullish(z.boolean()),
    priceStrategy: z.nullish(z.enum(PRICE_STRATEGY)),
  })
  .check(...PRICE_CHECKS);

/** Names pasted from a spreadsheet bring its tabs and line breaks. Two or three spaces may be meant. */
export const normaliseCatalogueName = (name: string | undefined): string | undefined =>
  name
    ?.replace(/[\n\r\t]/g, " ")
    .replace(/ {4,}/g, " ")
    .trim() ?? name;

export const completeService = (service: Service): Service => ({
  ...withOnePromotion(withTags(service)),
  name: normaliseCatalogueName(service.name),
  variants:
    service.variants?.map((variant) => ({ ...variant, name: normaliseCatalogueName(variant.name) })) ??
    service.variants,
});

/** Null stands for no condition, and an empty list for a member who is still to be named. */
export const withMemberCondition = (service: Service): Service => ({
  ...service,
  dependsOnMembers: service.dependsOnMembers ?? null,
});
