/*
 * Runs the discount and commission lists in a real browser page against the test backend. Each
 * test starts from a cleared device with a fresh sign-in, draws a page inside a tall box, and acts
 * through the same menus and dialogs as a user. Both tests make a request fail and check that the
 * screen still shows what is stored.
 */
import { beforeEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import { causeFault } from "../../../../testing/causeFault.ts";
import { drawInSalon } from "../../../../testing/drawInSalon.tsx";
import { clearDevice, SALON, signIn } from "../../../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../../../testing/watchCalls.ts";
import { useCommissionPatterns } from "../../../records/useCommissionPatterns.ts";
import { DISCOUNT_LIST } from "../../../records/useDiscounts.ts";
import { DEFAULT_DISCOUNT } from "../offer/offerForms.ts";
import { CataloguesCommissionsPage } from "./CataloguesCommissionsPage.tsx";
import { CataloguesDiscountsPage } from "./CataloguesDiscountsPage.tsx";

/**
 * The name is used as a regular expression, so part of a row's text is enough to match, and
 * special characters in it would count as pattern.
 */
const row = (name: string) => page.getByRole("row", { name: new RegExp(name) });
const TALL = { display: "flex", height: 900 };

/**
 * Acts on the rows ticked beforehand, so tick them before calling this.
 */
async function pick(entry: string) {
  await page.getByRole("button", { name: "More", exact: true }).click();
  await page.getByRole("menuitem", { name: entry }).click();
}

// The device is cleared before signing in, so that the new session is not wiped with the old data.
beforeEach(async () => {
  await page.viewport(1440, 1000);
  await clearDevice();
  await signIn("aisyah");
});

test("the discounts are those of the branch, with markup as text, and a refused deletion leaves its row", async () => {
  // The record is stored before the page is drawn. Its name and description hold tags that must
  // show up as typed characters.
  await DISCOUNT_LIST.put(
    { businessId: SALON, branchId: "" },
    { ...DEFAULT_DISCOUNT, name: "<i>Aloha</i>", description: "Under <b>12</b>" },
  );
  await drawInSalon(
    <div style={TALL}>
      <CataloguesDiscountsPage />
    </div>,
  );
  await expect.element(row("<i>Aloha</i>").getByText("Under <b>12</b>")).toBeInTheDocument();
  await expect.element(row("Raya").getByText("Inactive")).toBeInTheDocument();
  // query looks once without waiting. The two awaited rows above prove that the list has loaded,
  // so a missing row here means it is left out.
  expect(row("Penang").query()).toBeNull();

  // The refusal has to be in place before the deletion is confirmed.
  await causeFault({
    method: "DELETE",
    path: "/discounts/",
    kind: "refuse",
    status: 409,
    body: { message: "Not today" },
  });
  await row("Raya").getByRole("checkbox").click();
  await pick("Delete");
  await page.getByRole("dialog").getByRole("button", { name: "Delete" }).click();
  await expect.element(page.getByText("Not today")).toBeVisible();
  // The row must still be there after the server's message has appeared.
  await expect.element(page.getByText("Raya: 20% off", { exact: true })).toBeInTheDocument();
});

test("only a stored default moves the badge, and the till knows of it without asking again", async () => {
  // Stands in for another reader of the same records, to show that a new default reaches it too.
  const Till = () => <output>Till: {useCommissionPatterns().defaultCommissionPattern?.name}</output>;
  const { appStore } = await drawInSalon(
    <div style={TALL}>
      <CataloguesCommissionsPage />
      <Till />
    </div>,
  );
  const toasts = () => appStore.getState().globalToasts;
  await expect.element(row("Standard commission").getByText("Default")).toBeInTheDocument();
  // The default pattern cannot simply be deleted: the dialog names it as the default, and the test
  // cancels.
  await row("Standard commission").getByRole("checkbox").click();
  await pick("Delete");
  const question = page.getByRole("dialog");
  await expect.element(question.getByText(/Standard commission is the default/)).toBeVisible();
  await question.getByRole("button", { name: "Cancel" }).click();
  // Cancelling leaves the tick in place, so this click removes it. Only the shared pattern is then
  // selected for the next step.
  await row("Standard commission").getByRole("checkbox").click();
  await row("Shared commission").getByRole("checkbox").click();

  // The first PUT is refused and the second goes through, which lets one test cover both outcomes.
  const { sent } = watchCalls({ method: "PUT", address: "COMMISSIONS", trouble: "refuse" });
  await pick("Set default");
  await expect.poll(toasts).toMatchObject([{ color: "danger", children: "Not today" }]);
  // After the refusal the badge must still be on the old default.
  await expect.element(row("Standard commission").getByText("Default")).toBeInTheDocument();

  await pick("Set default");
  await expect.element(row("Shared commission").getByText("Default")).toBeInTheDocument();
  await expect.element(row("Standard commission").getByText("Default")).not.toBeInTheDocument();
  await expect.element(page.getByText("Till: Shared commission")).toBeInTheDocument();
  // The last call recorded is the successful one, and it must carry the id of the new default.
  expect(sent.at(-1)).toMatchObject({ method: "PUT", body: expect.stringContaining('"shared"') });
});
