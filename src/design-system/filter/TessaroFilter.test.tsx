/*
 * Drives the filter bar in a real browser, once by keyboard alone and once through the different
 * kinds of value. A small page owns the query, as the filter needs, and records each query it is
 * given. Chips are found by their full text, so their descriptions are tested along the way. Time
 * zone and clock are fixed before each test, because the expected dates depend on both.
 */
import { useState } from "react";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { CALENDAR_PREFERENCES_KEY } from "../../core/time/calendarPreferences.ts";
import type { FilterQuery } from "../collection/logic/FilterQuery.ts";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import type { FilteringProperty } from "./FilteringProperty.ts";
import { TessaroFilter } from "./TessaroFilter.tsx";

/**
 * Covers the ways to name operators: plain text, an object, a default outside the list, and none
 * at all.
 */
const PROPERTIES: FilteringProperty[] = [
  { key: "status", propertyLabel: "Status", inputType: "select", operators: ["=", "!="] },
  { key: "created", propertyLabel: "Created", inputType: "date", operators: ["="], defaultOperator: ">=" },
  { key: "visit", propertyLabel: "Visit", inputType: "date-range", filterExpression: "between" },
  { key: "name", propertyLabel: "Name", operators: [{ operator: ":" }] },
  { key: "birthday", propertyLabel: "Birthday", inputType: "date-months" },
];

beforeEach(() => {
  localStorage.setItem(CALENDAR_PREFERENCES_KEY, JSON.stringify({ timeZone: "Asia/Bangkok" }));
  // Half past midnight in Bangkok is still 7 May in UTC, so days reckoned in UTC would come out
  // one too early.
  vi.setSystemTime(Date.parse("2024-05-08T00:30+07:00"));
});
afterEach(() => {
  localStorage.clear();
  vi.useRealTimers();
});

async function openFilter(tokens: FilterQuery["tokens"], filteringProperties = PROPERTIES) {
  // Holds the queries in the order they were reported; the starting one is not among them.
  const queries: FilterQuery[] = [];
  function Page() {
    const [query, setQuery] = useState<FilterQuery>({ operation: "and", tokens });
    return (
      <TessaroFilter
        variant="bar"
        query={query}
        onChange={(next) => {
          // Recorded and then fed back, as without new state the filter would go on showing the
          // old query.
          queries.push(next);
          setQuery(next);
        }}
        filteringProperties={filteringProperties}
        filteringOptions={["Paid", "Open"].map((label) => ({
          propertyKey: "status",
          value: label.toLowerCase(),
          label,
        }))}
      />
    );
  }
  const page = await render(<Page />, { wrapper: GalleryStage });
  const button = (name: string | RegExp) => page.getByRole("button", { name });
  const option = (name: string) => page.getByRole("option", { name });
  // Reads the last filter of the newest query, which is the one just added. It is undefined until
  // a first change.
  const lastToken = () => queries.at(-1)?.tokens.at(-1);
  return { ...page, queries, button, option, lastToken };
}

test("filters are added, chosen, changed and removed by keyboard alone", async () => {
  const { button, option, queries, getByRole } = await openFilter([]);
  await userEvent.keyboard("{Tab}{Enter}");
  await expect.element(option("Status")).toHaveFocus();
  await userEvent.keyboard("{Enter}");
  await expect.element(option("Paid")).toHaveFocus();
  // Paid has the focus, so one step down reaches Open.
  await userEvent.keyboard("{ArrowDown}{Enter}");
  const chip = button("Status = Open");
  await expect.element(chip).toHaveFocus();

  // Reopens the chip, then steps back from the values to the operator, which comes before them in
  // the editor.
  await userEvent.keyboard("{Enter}{Shift>}{Tab}{/Shift}");
  await expect.element(getByRole("button", { name: /^is Status/ })).toHaveFocus();
  await userEvent.keyboard("{Enter}{ArrowDown}{Enter}");
  await expect.element(getByRole("button", { name: /^is not Status/ })).toHaveFocus();
  // Changing the operator must keep both the value and its label.
  expect(queries.at(-1)?.tokens).toMatchObject([{ operator: "!=", value: "open", valueLabel: "Open" }]);
  await button("Remove filter").click();
  await expect.element(getByRole("dialog")).not.toBeInTheDocument();
  // The chip that was opened is gone with its filter, so the focus has to land on a button that is
  // still there.
  await expect.element(button("Add filter")).toHaveFocus();
  expect(queries.at(-1)).toEqual({ operation: "and", tokens: [] });
});

test("each value is kept as lists read it, and days are those of the business", async () => {
  const { button, option, lastToken, getByRole, queries } = await openFilter([
    { propertyKey: "status", operator: "=", value: "paid" },
  ]);
  // Leaves the editor of the new filter open, as the steps after each call rely on.
  const add = async (name: string) => {
    await button("Add filter").click();
    await option(name).click();
  };
  const apply = button("Apply filter");

  await add("Created");
  // The default operator ">=" wins over the listed "=", and "-" stands for the value not chosen
  // yet.
  await expect.element(button("Created >= -")).toHaveAttribute("aria-expanded", "true");
  await getByRole("button", { name: /May 9, 2024/ }).click();
  await apply.click();
  // 9 May at the time of day at which the filter was made.
  expect(lastToken()).toMatchObject({ operator: ">=", value: Date.parse("2024-05-09T00:30+07:00") / 1000 });
  await expect.element(button("Created >= 2024-05-09")).toBeVisible();

  await add("Visit");
  // A range cannot be applied until days are chosen.
  await expect.element(apply).toBeDisabled();
  await getByRole("button", { name: /May 1, 2024/ }).click();
  await getByRole("button", { name: /May 31, 2024/ }).click();
  await apply.click();
  await expect.element(button("Visit 2024-05-01 - 2024-05-31")).toBeVisible();
  // The range runs from 1 May 00:00:00 to 31 May 23:59:59 in Bangkok, in seconds. The property
  // names no operator, so "=" is used, and its filterExpression is copied into the filter.
  expect(lastToken()).toMatchObject({
    operator: "=",
    value: '{"start":1714496400,"end":1717174799}',
    filterExpression: "between",
  });

  await add("Birthday");
  // A month is applied at once, without the Apply button.
  await button("Mar").click();
  expect(lastToken()).toMatchObject({ value: "03", valueLabel: "Mar" });

  await add("Name");
  await expect.element(getByRole("textbox", { name: "Name" })).toHaveFocus();
  await userEvent.keyboard("Mei Ling{Enter}");
  await expect.element(button("Name : Mei Ling")).toHaveFocus();
  // All five properties now have a filter, so there is nothing left to add.
  await expect.element(button("Add filter")).toBeDisabled();

  await button("Reset").click();
  expect(queries.at(-1)).toEqual({ operation: "and", tokens: [] });
  await expect.element(button("Add filter")).toBeEnabled();
});
