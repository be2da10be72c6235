/*
 * Checks how the address input takes a pasted address, how it reports typing and what it copies.
 * Each row of the table pairs a pasted text with the parts it should fill, or with undefined where
 * the paste is left to the field. The input is controlled and the mocks do not feed changes back,
 * so the value stays as first given.
 */
import { expect, test, vi } from "vitest";
import { render } from "vitest-browser-react";
import type { Address } from "../../../contracts/records/Address.ts";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import { AddressInput } from "./AddressInput.tsx";

/**
 * Has a postcode and a country already, which shows that a paste keeps the parts it does not find:
 * the two-line text fills street and city, and 59100 stays.
 */
const HOME = { address1: "", postalCode: "59100", country: "Malaysia" };

test.each<[pasted: string, filled: Address | undefined]>([
  ["12 Jalan Telawi 3", undefined],
  ["12 Jalan Telawi 3\r\n\r\n Kuala Lumpur ", { address1: "12 Jalan Telawi 3", city: "Kuala Lumpur" }],
  [
    "Lot 5\nMid Valley\n58000  Kuala Lumpur\nWilayah Persekutuan\nMalaysia\n+60 3",
    {
      address1: "Lot 5",
      address2: "Mid Valley",
      postalCode: "58000",
      city: "Kuala Lumpur",
      province: "Wilayah Persekutuan",
    },
  ],
  [
    "Lot 5\nMid Valley\nKuala Lumpur 58000\nWP\nSingapore",
    {
      address1: "Lot 5",
      address2: "Mid Valley",
      city: "Kuala Lumpur 58000",
      province: "WP",
      country: "Singapore",
    },
  ],
  [
    "Lot 5\n58000 Kuala Lumpur\nWP\nMalaysia",
    { address1: "Lot 5", address2: "", postalCode: "58000", city: "Kuala Lumpur", province: "WP" },
  ],
  [
    "Menara Ria\n1204 Jalan Ampang\nKuala Lumpur\nWP",
    { address1: "Menara Ria", address2: "1204 Jalan Ampang", city: "Kuala Lumpur", province: "WP" },
  ],
])("pasting %j fills %j", async (pasted, filled) => {
  const onChange = vi.fn();
  const { getByRole } = await render(<AddressInput value={HOME} onChange={onChange} />, {
    wrapper: GalleryStage,
  });
  const clipboardData = new DataTransfer();
  clipboardData.setData("text/plain", pasted);
  // It must bubble to reach the handler around the fields, and be cancelable for preventDefault to
  // show in the result of dispatchEvent.
  const paste = new ClipboardEvent("paste", { clipboardData, bubbles: true, cancelable: true });
  // The paste goes to City, yet fills the whole address. The result is false once the handler has
  // taken the paste over.
  const isLeftToTheField = getByRole("textbox", { name: "City" }).element().dispatchEvent(paste);
  expect(isLeftToTheField).toBe(filled === undefined);
  expect(onChange.mock.calls).toEqual(filled ? [[{ ...HOME, ...filled }]] : []);
});

test("each part is typed in its own field, and the whole can be copied", async () => {
  const onChange = vi.fn();
  const writeText = vi.spyOn(navigator.clipboard, "writeText").mockResolvedValue();
  const { getByRole } = await render(
    <AddressInput value={{ ...HOME, city: "Kuala Lumpur" }} onChange={onChange} showCopyButton />,
    { wrapper: GalleryStage },
  );
  await getByRole("textbox", { name: "State" }).fill("Selangor");
  expect(onChange).toHaveBeenCalledWith({ ...HOME, city: "Kuala Lumpur", province: "Selangor" });
  await getByRole("button", { name: "Copy" }).click();
  // The empty street leaves no blank line. Selangor is missing because the typed change never came
  // back as a value.
  expect(writeText).toHaveBeenCalledWith("59100 Kuala Lumpur\nMalaysia");
});
