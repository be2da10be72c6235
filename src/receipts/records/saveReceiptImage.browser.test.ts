/*
 * Saves a small receipt in a real browser and reads the pixels of the picture. The box is exactly
 * as wide as its word and lets it break anywhere, so a capture in a wider typeface than the one on
 * the page would push letters into the second line.
 */
import "../../design-system/base.css";
import { QueryClient } from "@tanstack/react-query";
import { expect, test, vi } from "vitest";
import { addTypeface } from "../../shell/start/addTypeface.ts";
import { loadImage } from "./imageSources.ts";
import { saveReceiptImage } from "./saveReceiptImage.ts";

const LINE = 20;

test("a word as wide as its box stays in one line in the picture, too", async () => {
  await addTypeface(new QueryClient());
  // Safari writes it in small letters.
  const range = [...document.fonts].at(-1)?.unicodeRange ?? "";
  vi.spyOn(FontFace.prototype, "unicodeRange", "get").mockReturnValue(range.toLowerCase());
  const receipt = document.createElement("div");
  receipt.style.cssText = `display: flex; height: ${2 * LINE}px; font: 14px / ${LINE}px Inter, Arial; overflow-wrap: anywhere`;
  receipt.innerHTML = "<span>CARD</span>";
  document.body.append(receipt);
  // The saved file is picked up by the object address made for it.
  const createAddress = vi.spyOn(URL, "createObjectURL");
  await saveReceiptImage(receipt);

  const picture = new Image();
  await loadImage(picture, createAddress.mock.results[0]?.value);
  const canvas = new OffscreenCanvas(picture.width, picture.height);
  const context = canvas.getContext("2d");
  context?.drawImage(picture, 0, 0);
  // The picture is twice the size of the page: the second line, 20 down, starts at pixel row 40.
  const hasInk = (top: number) =>
    context?.getImageData(0, 2 * top, picture.width, 2 * LINE).data.some((part) => part < 100);
  expect([hasInk(0), hasInk(LINE)]).toEqual([true, false]);
});
