// The files that take longest begin first, so that no core waits for the last of them at the end.
import { BaseSequencer, type TestSpecification } from "vitest/node";

/** The others go by their size, as the test runner has it. */
const LONGEST = [
  "journeys/bookingEditor.journey.ts",
  "journeys/reports.journey.ts",
  "journeys/tools.journey.ts",
  "journeys/customerProfile.journey.ts",
  "journeys/troubledDay.journey.ts",
  "journeys/saleAtDesk.journey.ts",
  "journeys/wholeDayOnPhone.journey.ts",
  "journeys/helpAndTools.journey.ts",
  "journeys/wholeDayAtDesk.journey.ts",
  "journeys/updates.journey.ts",
  "journeys/websiteSettings.journey.ts",
  "journeys/vouchers.journey.ts",
  "journeys/everyAddress.journey.ts",
  "journeys/saleOnPhone.journey.ts",
  "journeys/packages.journey.ts",
  "journeys/products.journey.ts",
  "journeys/services.journey.ts",
];

export class LongestFirst extends BaseSequencer {
  override async sort(files: TestSpecification[]): Promise<TestSpecification[]> {
    const placeOf = ({ moduleId }: TestSpecification) => {
      const place = LONGEST.findIndex((file) => moduleId.endsWith(file));
      return place < 0 ? LONGEST.length : place;
    };
    return (await super.sort(files)).toSorted((a, b) => placeOf(a) - placeOf(b));
  }
}
