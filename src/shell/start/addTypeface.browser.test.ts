import "../../design-system/base.css";
import { QueryClient } from "@tanstack/react-query";
import { expect, test } from "vitest";
import { addTypeface } from "./addTypeface.ts";

const TEXT = "Customers who have not come back since the facial of 28 December";

test.each([400, 500, 600, 700])("in weight %i no line moves when the typeface arrives", async (weight) => {
  const line = document.createElement("span");
  line.style.cssText = `font: ${weight} 40px Inter, monospace; white-space: nowrap`;
  line.textContent = TEXT;
  document.body.append(line);
  const standIn = line.getBoundingClientRect();
  await addTypeface(new QueryClient());
  const real = line.getBoundingClientRect();
  line.remove();
  for (const face of [...document.fonts].slice(-2)) document.fonts.delete(face);

  // An unchanged width would mean that the real letters were never drawn, and the checks below
  // would then pass for nothing.
  expect(real.width).not.toBe(standIn.width);
  expect(Math.abs(real.width / standIn.width - 1)).toBeLessThan(0.02);
  expect([real.top, real.height]).toEqual([standIn.top, standIn.height]);
});
