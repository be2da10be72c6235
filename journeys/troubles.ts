// For journeys that write while the platform makes trouble.
import type { Fault } from "../platform/faults.ts";
import { expect } from "./journey.ts";
import { nameButton } from "./saleSteps.ts";
import type { Send } from "./sellingSteps.ts";

/** What happens to each write. */
export const TROUBLES: Record<string, Omit<Fault, "path">> = {
  "refuses a call": { kind: "refuse", status: 409, body: { message: "Not today" }, times: 1 },
  "is slow": { kind: "delay", milliseconds: 1000, times: 1 },
  "drops an answer": { kind: "drop", times: 1 },
  "drops every answer": { kind: "drop" },
};

export const PICTURE = {
  name: "lamp.png",
  mimeType: "image/png",
  buffer: Buffer.from(
    "iVBORw0KGgoAAAANSUhEUgAAAAEAAAABCAYAAAAfFcSJAAAADUlEQVR42mP8z8BQDwAEhQGAhKmMIQAAAABJRU5ErkJggg==",
    "base64",
  ),
};

/** Does what the screen offers after each failure, until the work is done. */
export const pressUntilDone: Send = async (button, done, reopen) => {
  const page = button.page();
  const failure = page.getByRole("alert").filter({ hasText: /Refused on request|We could not reach/ });
  await button.click();
  while (true) {
    await expect(done.or(failure).first()).toBeVisible();
    if (await done.first().isVisible()) return;
    // On a phone a notice lies over the buttons of the header.
    const close = nameButton(failure, "Close");
    if (await close.isVisible()) await close.click();
    await reopen?.();
    if (!(await button.isVisible())) {
      // A sale goes on with "Continue", and a booking whose questions were answered with "Save".
      await nameButton(page, /^(Continue|Save)$/).click();
      await expect(done.or(failure).or(button).first()).toBeVisible();
    }
    // One of the questions may come again.
    if (await button.isVisible()) await button.click();
  }
};
