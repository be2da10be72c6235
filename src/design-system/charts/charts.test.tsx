/*
 * Draws the charts in a real browser and checks what people read, hear and reach by keyboard or
 * pointer. Every chart is found by its role and spoken name, so a change of wording in the
 * descriptions fails here too. The elements are awaited, since the drawings load late.
 */
import { beforeEach, expect, test } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { parkMouse } from "../../testing/kitTestTools.ts";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import { AreaChart } from "./AreaChart.tsx";
import { BarChart } from "./BarChart.tsx";
import { LineChart } from "./LineChart.tsx";
import { PieChart } from "./PieChart.tsx";

// A pointer left over a chart by the test before would open a tooltip or pick a slice.
beforeEach(parkMouse);

const money = (amount: number) => `RM ${amount}`;

test("where the forecast begins, the tooltip names both, and the keyboard reaches it", async () => {
  const data = [
    { x: "Mon", y: 10 },
    { x: "Tue", y: 30 },
    { x: "Wed", y: 20, projected: true },
  ];
  // Only the actual series is named, so "Forecast" has to come from the translations.
  const { getByRole, getByText } = await render(
    <AreaChart data={data} tooltipValueFormatter={money} seriesNames={{ actual: "Expenses" }} />,
    { wrapper: GalleryStage },
  );
  const chart = getByRole("application", {
    name: "Chart: Expenses up to RM 30 (Tue), Forecast up to RM 20 (Wed).",
  });
  await expect.element(chart).toBeVisible();
  await userEvent.tab();
  // Name and value are separate pieces of text with no space between them.
  await expect.element(getByText("ExpensesRM 10")).toBeVisible();
  await userEvent.keyboard("{ArrowRight}");
  await expect.element(getByText("ExpensesRM 30")).toBeVisible();
  // Tuesday is the last actual day and also the start of the dashed line, so both series show its
  // 30 there.
  await expect.element(getByText("ForecastRM 30")).toBeVisible();
});

test("bars and lines say what they show, unless the page says it", async () => {
  const week = [
    { day: 1, sales: 700, tips: 4 },
    { day: 2, sales: 900, tips: 9 },
  ];
  const lines = [
    { dataKey: "sales", name: "Sales" },
    { dataKey: "tips", name: "Tips" },
  ];
  const { getByRole } = await render(
    <>
      <BarChart series={[{ title: "Sales", data: [{ x: "Cut", y: 4 }] }]} xDomain={["Cut"]} />
      <LineChart data={week} xAxisDataKey="day" lines={lines} xTickFormatter={(day) => `${day} June`} />
      <BarChart series={[]} xDomain={[]} />
      <BarChart series={[]} xDomain={[]} ariaLabel="Sales of June" />
    </>,
    { wrapper: GalleryStage },
  );
  // The names stand in the order of the charts above. The day is written "2 June" because the tick
  // formatter serves where no tooltip formatter is given.
  for (const name of [
    "Chart: Sales up to 4 (Cut).",
    "Chart: Sales up to 900 (2 June), Tips up to 9 (2 June).",
    "This chart has no data yet.",
    "Sales of June",
  ]) {
    await expect.element(getByRole("application", { name, exact: true })).toBeVisible();
  }
});

test("a pie gives the figures of the slice under the pointer, or the next one on an arrow key", async () => {
  const data = [
    { title: "Services", value: 75.126, color: "rgb(1, 2, 3)" },
    { title: "Products", value: 24.874 },
  ];
  const { getByRole, getByText } = await render(
    <div style={{ width: 300 }}>
      <PieChart data={data} />
    </div>,
    { wrapper: GalleryStage },
  );
  // The values add up to 100, so the shares are 75.126% and 24.874%, spoken as whole numbers,
  // while the figures on the chart keep two decimals.
  const chart = getByRole("img", { name: "Chart: Services 75%, Products 25%." });
  // The first slice shows its figures before anybody touches the chart.
  await expect.element(getByText("75.13")).toBeVisible();
  await chart.hover({ position: { x: 200, y: 200 } });
  await expect.element(getByText("24.87")).toBeVisible();
  await expect.element(getByText("75.13")).not.toBeInTheDocument();
  await parkMouse();
  await userEvent.tab();
  // Of two slices, the one after Products is Services again.
  await userEvent.keyboard("{ArrowRight}");
  await expect.element(getByText("75.13")).toBeVisible();
});
