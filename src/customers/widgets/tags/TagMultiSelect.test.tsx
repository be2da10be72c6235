/*
 * Takes one tag through its life in a browser page: created in the management dialog, chosen in
 * the field, then deleted from all items. The steps build on each other, so their order matters.
 */
import { useState } from "react";
import { beforeEach, expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import type { TagLabel } from "../../../../contracts/records/Tag.ts";
import { makeName } from "../../../testing/customerTestTools.ts";
import { drawInSalon } from "../../../testing/drawInSalon.tsx";
import { clearDevice, signIn } from "../../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../../testing/watchCalls.ts";
import { TagMultiSelect } from "./TagMultiSelect.tsx";

beforeEach(async () => {
  await page.viewport(1440, 900);
  await clearDevice();
  await signIn("aisyah");
});

test("a new tag can be chosen at once; a deleted one says so on the record and keeps its own name", async () => {
  // The record carries a tag that the business does not have, so the label stored here is all that
  // the field can show for it.
  let values: TagLabel[] = [{ tagId: "gone", label: "Moved away" }];
  function Form() {
    const [chosen, setChosen] = useState(values);
    // Copied out on each render, because the test cannot read the state of the component itself.
    values = chosen;
    return <TagMultiSelect purposeId="CUSTOMERS" label="Tags" values={chosen} onChange={setChosen} />;
  }
  const name = makeName();
  const { getByRole, getByText } = await drawInSalon(<Form />);
  await expect.element(getByText("Moved away (Deleted)")).toBeVisible();

  await getByRole("button", { name: "Manage tags" }).click();
  await getByRole("button", { name: "Add", exact: true }).click();
  // Makes the first attempt fail. The second Enter below succeeds without retyping, which proves
  // that the name stayed in the field.
  watchCalls({ method: "PUT", address: "/tags/create", trouble: "refuse" });
  await userEvent.keyboard(`${name}{Enter}`);
  await expect.element(getByText("Not today")).toBeVisible();
  await userEvent.keyboard("{Enter}");
  await expect.element(getByRole("dialog").getByText(name)).toBeVisible();
  await getByRole("button", { name: "Close" }).click();

  await getByRole("combobox").click();
  await getByRole("option", { name }).click();
  // The label is compared without the "(Deleted)" seen above: that suffix is for display and must
  // not get into the record.
  await expect.poll(() => values.map(({ label }) => label)).toEqual(["Moved away", name]);

  // Deleted from all items, it must not be written back with the next change.
  await userEvent.keyboard("{Escape}");
  await getByRole("button", { name: "Manage tags" }).click();
  await getByRole("dialog")
    .getByRole("button", { name: `Remove ${name}` })
    .click();
  await getByRole("button", { name: "Delete and remove from all items" }).click();
  await expect.poll(() => values.map(({ label }) => label)).toEqual(["Moved away"]);
});
