/*
 * Adds up sign-up counts that come spread over several records, and turns them into chart points
 * by age, gender and tag. `addUp` does the summing for all three; ages are then looked up by birth
 * year, while genders and tags keep the order in which they were met.
 */
import type { CustomerDemographyRecord } from "../../../../contracts/services/CustomerAnalyticsCalls.ts";
import { type CountPoint, toCountPoints } from "./CountPoint.ts";

export interface CustomerSignupFigures {
  /** Every age from 10 to 90. Whoever has a birthday this year counts as that old already. */
  ageAggregationArray: CountPoint[];
  genderAggregationArray: CountPoint[];
  tagsAggregationArray: CountPoint[];
}

interface SignupOptions {
  thisYear: number;
  nameTag: (tagId: string) => string;
}

/**
 * Both ends are included, which makes 81 ages.
 */
const [YOUNGEST, OLDEST] = [10, 90];

export function countSignUps(
  records: readonly CustomerDemographyRecord[],
  { thisYear, nameTag }: SignupOptions,
): CustomerSignupFigures {
  // The keys are birth years as text, so age 36 in 2026 looks up "1990". Years outside the range
  // and keys that are no year are never asked for.
  const years = addUp(records, "birthYearCount");
  const ages = Array.from({ length: OLDEST - YOUNGEST + 1 }, (_, index) => YOUNGEST + index);
  return {
    ageAggregationArray: ages.map((age) => ({
      x: String(age),
      y: years.get(String(thisYear - age)) ?? 0,
    })),
    genderAggregationArray: toCountPoints(addUp(records, "genderCount")),
    // Two tags may have the same name.
    tagsAggregationArray: toCountPoints(addUp(records, "tagsCount")).map(({ x, y }) => ({
      x: nameTag(x),
      y,
    })),
  };
}

/**
 * A record without the field adds nothing.
 */
function addUp(records: readonly CustomerDemographyRecord[], field: keyof CustomerDemographyRecord) {
  const counts = new Map<string, number>();
  for (const { [field]: own = {} } of records) {
    for (const [value, count] of Object.entries(own)) counts.set(value, (counts.get(value) ?? 0) + count);
  }
  return counts;
}
