/*
 * Checks the arithmetic behind the charts without drawing any: the limits of the y axis, the seam
 * between actual and forecast, the rows of a bar chart and the place of the text beside a pie.
 */
import { expect, test } from "vitest";
import { joinForecast } from "./drawings/joinForecast.ts";
import { layOutBars } from "./drawings/layOutBars.ts";
import { fitPie, placePieCallOut } from "./drawings/placePieCallOut.ts";
import { chartYAxisProps, type YDomain } from "./settings/chartAxisProps.ts";

// The axis takes in 0 even when the lowest value is above it, as with 3 to 10, and goes below it
// for a loss: -35 leads to -100. An empty range of 0 to 0 stays as it is.
test.each<[given: YDomain, drawn: YDomain]>([
  [
    [0, 57],
    [0, 66],
  ],
  [
    [-35, 120],
    [-100, 220],
  ],
  [
    [0, 5],
    [0, 11],
  ],
  [
    [0, 0.5],
    [0, 0.55],
  ],
  [
    [3, 10],
    [0, 11],
  ],
  [
    [0, 0],
    [0, 0],
  ],
])("a y axis for %o runs over %o", (domain, drawn) => {
  expect(chartYAxisProps({ domain }).domain).toEqual(drawn);
});

// The values are 1 to 4. In the first case the last actual value, 2, is in both lists, which
// closes the gap between the two lines; without any actual point the forecast has nothing to join.
test.each([
  { projected: [false, false, true, true], actual: [1, 2], forecast: [2, 3, 4] },
  { projected: [true, true, true, true], actual: [], forecast: [1, 2, 3, 4] },
  { projected: [false, false, false, false], actual: [1, 2, 3, 4], forecast: [] },
])("of $projected the forecast starts at the last actual point", ({ projected, actual, forecast }) => {
  const rows = joinForecast(
    projected.map((isProjected, day) => ({ x: day, y: day + 1, projected: isProjected })),
  );
  expect(rows.flatMap(({ yActual }) => yActual ?? [])).toEqual(actual);
  expect(rows.flatMap(({ yProjected }) => yProjected ?? [])).toEqual(forecast);
});

test("bars stand in the order of the axis, and two customers of one name keep their own", () => {
  const sales = {
    title: "Sales",
    data: [
      { x: "Siti", y: 900 },
      { x: "Wei", y: 700 },
      { x: "Siti", y: 50 },
    ],
  };
  // The two rows named Siti take their amounts in the order of the data, 900 and then 50. A series
  // without a value gets 0, and the number 7 matches the text "7".
  expect(
    layOutBars([sales, { title: "Tips", data: [{ x: 7, y: 3 }] }], ["Wei", "Siti", "Siti", "7"]),
  ).toEqual([
    { x: "Wei", Sales: 700, Tips: 0 },
    { x: "Siti", Sales: 900, Tips: 0 },
    { x: "Siti", Sales: 50, Tips: 0 },
    { x: "7", Sales: 0, Tips: 3 },
  ]);
});

test.each([300, 332, 500])(
  "in %i px an amount beside a pie is whole, and off the ring, for each slice",
  (width) => {
    const [cx, cy, textWidth] = [width / 2, 120, 68];
    const { textRoom, outerRadius } = fitPie(width, 2 * cy, ["RM 99.00", "RM 1302.00"]);
    for (let midAngle = 0; midAngle < 360; midAngle += 10) {
      const { text, ring } = placePieCallOut({ width, textRoom, cx, cy, outerRadius, midAngle });
      // Distances from the centre to the two ends of the text, which runs to the left when it is
      // anchored at its end.
      const [near, far] = [text.x - cx, text.x - cx + (text.textAnchor === "end" ? -textWidth : textWidth)];
      expect(Math.abs(far)).toBeLessThanOrEqual(width / 2);
      // Two lines, of which the second begins 18 px below the first.
      const [top, bottom] = [text.y - cy - 9, text.y - cy + 21];
      expect(Math.max(-top, bottom)).toBeLessThanOrEqual(cy);
      // Text that crosses the height of the centre has a distance of 0: at `cy` itself the edges
      // are -9 and 21. Otherwise the nearer edge counts, and with `near` it gives the corner
      // closest to the ring.
      const height = top * bottom < 0 ? 0 : Math.min(Math.abs(top), Math.abs(bottom));
      expect(Math.hypot(near, height)).toBeGreaterThan(ring.outerRadius);
    }
  },
);
