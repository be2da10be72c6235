import { expect, test } from "vitest";
import { joinForecast } from "./drawings/joinForecast.ts";
import { layOutBars } from "./drawings/layOutBars.ts";
import { placePieCallOut } from "./drawings/placePieCallOut.ts";
import { chartYAxisProps, type YDomain } from "./settings/chartAxisProps.ts";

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
  expect(
    layOutBars([sales, { title: "Tips", data: [{ x: 7, y: 3 }] }], ["Wei", "Siti", "Siti", "7"]),
  ).toEqual([
    { x: "Wei", Sales: 700, Tips: 0 },
    { x: "Siti", Sales: 900, Tips: 0 },
    { x: "Siti", Sales: 50, Tips: 0 },
    { x: "7", Sales: 0, Tips: 3 },
  ]);
});

test.each([
  { width: 500, outerRadius: 80, midAngle: 0, line: [338, 350, 365], text: { x: 373, textAnchor: "start" } },
  { width: 120, outerRadius: 40, midAngle: 180, line: [16.8, 12, 50], text: { x: 46.8, textAnchor: "end" } },
])("in $width px the figures of a slice at $midAngle° stand beside it", ({ line, text, ...slice }) => {
  const callOut = placePieCallOut({ ...slice, cx: slice.width / 2, cy: 100 });
  expect(callOut.line.map(({ x }) => Number(x.toFixed(6)))).toEqual(line);
  expect(callOut.line.every(({ y }) => Math.abs(y - 100) < 1e-6)).toBe(true);
  expect(callOut.text).toMatchObject(text);
});
