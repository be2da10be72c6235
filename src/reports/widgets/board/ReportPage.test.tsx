import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { drawInSalon } from "../../../testing/drawInSalon.tsx";
import { clearDevice, signIn } from "../../../testing/sessionTestTools.tsx";
import { useAnalytics } from "../frame/AnalyticsContext.ts";
import { ReportDateSelector } from "../frame/ReportDateSelector.tsx";
import { useSalesData } from "../sales/SalesDataContext.ts";
import { SalesDataProvider } from "../sales/SalesDataProvider.tsx";
import { createReportWidgets } from "./createReportWidgets.tsx";
import { ReportPage } from "./ReportPage.tsx";

test("arranging a board draws no figures again", async () => {
  let drawn: string[] = [];
  const watch = (name: string, read: () => unknown) => ({
    icon: "list" as const,
    title: name,
    size: [2, 2, 2] as const,
    // Rendered as a component, which is why read may be a hook. The name is pushed during
    // rendering, so a repeated drawing counts even if the screen looks the same.
    content() {
      read();
      drawn.push(name);
      return name;
    },
  });
  const widgets = createReportWidgets({
    moved: watch("moved", useSalesData),
    other: watch("other", useSalesData),
    // Follows the arrangement itself, and shows that this test can see a widget being drawn.
    witness: watch("witness", useAnalytics),
  });
  await page.viewport(1440, 900);
  await clearDevice();
  await signIn("aisyah");
  await drawInSalon(
    <ReportPage
      href={ROUTES.REPORTS_SALES}
      title="Sales"
      collectionId="watched"
      getDefaultLayout={() => Object.keys(widgets).map((id) => ({ id }))}
      provider={SalesDataProvider}
      useReport={() => ({ reading: useSalesData(), widgets })}
      period={ReportDateSelector}
    />,
  );
  await expect.poll(() => new Set(drawn).size).toBe(3);
  await page.getByRole("button", { name: "More", exact: true }).click();
  await page.getByRole("menuitem", { name: "Edit Layout" }).click();
  const handle = page.getByRole("group", { name: "moved" }).getByLabelText("Drag handle");
  await expect.element(handle).toBeVisible();
  // Emptied only now, so that the drawings caused by opening the page and entering edit mode don't
  // count.
  drawn = [];
  handle.element().focus();
  await userEvent.keyboard("{Enter}{ArrowRight>2/}{Enter}");
  await expect.poll(() => new Set(drawn)).toEqual(new Set(["witness"]));
});
