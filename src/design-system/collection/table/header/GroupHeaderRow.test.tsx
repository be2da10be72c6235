/*
 * Renders a real table in the browser and compares the measured edges of a group's header with
 * those of its columns.
 */
import { expect, test } from "vitest";
import { render } from "vitest-browser-react";
import { GalleryStage } from "../../../gallery/GalleryStage.tsx";
import { EmbeddedTable } from "../../simple/EmbeddedTable.tsx";

const CONTACTS = { headerGroup: "Contacts" };
/**
 * One grouped column has a size and the other has none, so both kinds of width enter the group's
 * sum.
 */
const COLUMNS = [
  { id: "name", header: "Name" },
  { id: "phone", header: "Phone", size: 120, meta: CONTACTS },
  { id: "email", header: "Email", meta: CONTACTS },
];

test("a group's header stands over exactly its columns", async () => {
  const { getByText } = await render(<EmbeddedTable columns={COLUMNS} data={["Ann"]} getItemKey={String} />, {
    wrapper: GalleryStage,
  });
  // Fails the test if the text stands outside a header cell.
  const boxOf = (name: RegExp) =>
    getByText(name).element().closest("th")?.getBoundingClientRect() ?? expect.unreachable();
  const [group, phone, email] = [boxOf(/Contacts/), boxOf(/Phone/), boxOf(/Email/)];
  expect([group.left, group.right, group.bottom]).toEqual([phone.left, email.right, phone.top]);
});
