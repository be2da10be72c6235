/*
 * Tests two of the simple tables in a browser: the limit of EmbeddedTable, and a form list in
 * FieldArrayTable, from removing rows to breaking a rule for the whole list. The second test is
 * one long path whose steps start from the rows that earlier ones left, so they cannot change
 * places. Results are polled for, since drawing and focus may come after a click has returned.
 */
import { zodResolver } from "@hookform/resolvers/zod";
import { FormProvider, useForm } from "react-hook-form";
import { beforeEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import * as z from "zod/mini";
import { parkMouse } from "../../../testing/kitTestTools.ts";
import { GalleryStage } from "../../gallery/GalleryStage.tsx";
import { FormTextCell } from "../cells/FormTextCell.tsx";
import { EmbeddedTable } from "./EmbeddedTable.tsx";
import { FieldArrayTable } from "./FieldArrayTable.tsx";

// What one test leaves in storage must not reach the next.
beforeEach(() => localStorage.clear());

test("a section shows as many records as it has room for, or all", async () => {
  const data = Array.from({ length: 10 }, (_, index) => ({ id: String(index) }));
  const table = (limit?: number) => (
    <EmbeddedTable
      columns={[{ id: "id", header: "Id", cell: ({ item }) => item.id }]}
      data={data}
      getItemKey={({ id }) => id}
      limit={limit}
      disableVerticalScroll
    />
  );
  const { getByRole, rerender } = await render(table(3), { wrapper: GalleryStage });
  // The header is a row too and is taken off.
  const rows = () => getByRole("row").elements().length - 1;
  await expect.poll(rows).toBe(3);
  // A limit of 0 is falsy, so nothing is cut.
  await rerender(table(0));
  await expect.poll(rows).toBe(10);
});

test("rows of a form are typed into, added and removed, and the rules for all of them are checked at once", async () => {
  await page.viewport(1000, 700);
  const column = { cell: FormTextCell, meta: { isEditable: true, fieldArrayName: "variants" } };
  const row = z.object({ name: z.string(), price: z.string() });
  // Not a field of the form, so the form could not focus it; the table has to find it in the page.
  const PickKind = () => <button type="button">Pick a kind</button>;
  const schema = z.object({ variants: z.array(row).check(z.maxLength(2, "Two at most")) });
  // Form puts its own getValues here when drawn, which lets the test read the values from outside.
  let read = () => ({ variants: [] as { name: string }[] });
  function Form() {
    const form = useForm({
      defaultValues: { variants: ["Short", "Long", "Curly"].map((name) => ({ name, price: "9" })) },
      resolver: zodResolver(schema),
    });
    read = form.getValues;
    return (
      <FormProvider {...form}>
        <FieldArrayTable
          fieldArrayName="variants"
          columns={[
            { id: "kind", header: "Kind", cell: PickKind },
            { id: "name", header: "Name", ...column },
            { id: "price", header: "Price", ...column },
          ]}
          fullWidth
          displayAddRowButton
          displayRemoveRowColumn
          defaultRow={{ name: "New", price: "1" }}
        />
      </FormProvider>
    );
  }
  const { getByRole, getByText } = await render(<Form />, { wrapper: GalleryStage });
  const names = () => read().variants.map(({ name }) => name);
  const remove = (place: number) => getByRole("button", { name: "Delete" }).nth(place).click();
  const header = getByRole("columnheader", { name: "Name" });
  // The columns share what the first one leaves of the width, once it is known.
  await expect.poll(() => header.element().clientWidth).toBeGreaterThan(300);

  await remove(0);
  // The next button has moved under the mouse, and its tooltip would soon cover the one below.
  await parkMouse();
  // Long and Curly are left by now, so place 1 is Curly.
  await remove(1);
  await expect.poll(names).toEqual(["Long"]);
  await getByRole("textbox", { name: "Name" }).fill("Longer");
  await getByRole("button", { name: "Add row" }).click();
  await expect.poll(names).toEqual(["Longer", "New"]);
  // The Delete button comes first in the row, so the table focuses the second control, which here
  // is this button.
  await expect.element(getByRole("button", { name: "Pick a kind" }).last()).toHaveFocus();
  await getByRole("button", { name: "Add row" }).click();
  // The third row breaks the limit of two, and the message shows without a submit because addRow
  // triggers the check.
  await expect.element(getByText("Two at most")).toBeVisible();
  // The id by which the table tells its rows apart does not get into the form's values.
  expect(read().variants.at(-1)).toEqual({ name: "New", price: "1" });
});
