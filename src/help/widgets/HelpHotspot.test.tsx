/*
 * Presses the hotspot for a registered id and for an unknown one, and compares the text of the
 * dialog that opens.
 */
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { GalleryStage } from "../../design-system/gallery/GalleryStage.tsx";
import { HelpHotspot } from "./HelpHotspot.tsx";

test.each([
  ["color-input-format", /Accepted colour formats.*Hex: #FF5733/s],
  ["no-such-entry", /Error loading help content/],
])("the hotspot %s explains itself when pressed", async (infoId, text) => {
  await render(<HelpHotspot infoId={infoId} />, { wrapper: GalleryStage });
  await page.getByRole("button", { name: "Show information" }).click();
  // Polled, since the dialog may be there before the "help" texts have loaded.
  await expect.poll(() => page.getByRole("dialog").query()?.textContent).toMatch(text);
});
