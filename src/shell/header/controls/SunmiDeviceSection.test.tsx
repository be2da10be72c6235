/*
 * This test pretends to be an Android phone shell whose Sunmi plugin first fails and later
 * answers. It shows that a failure is remembered by the query client and draws nothing, and that
 * an answer of "handheld" names the 58 mm printer.
 */
import { QueryClient, QueryClientProvider } from "@tanstack/react-query";
import { expect, test, vi } from "vitest";
import { drawMenu, OWNER } from "../../../testing/navigationTestTools.tsx";
import { pretendPhoneShell } from "../../../testing/pretendPhoneShell.ts";
import { SunmiDeviceSection } from "./SunmiDeviceSection.tsx";

test("a device with a printer inside is asked once and says so; one without says nothing", async () => {
  const isAvailable = vi.fn(() => Promise.reject(new Error("not implemented")));
  const shell = pretendPhoneShell({ platform: "android", plugins: { Sunmi: { isAvailable } } });
  try {
    const draw = (client: QueryClient) =>
      drawMenu(
        <QueryClientProvider client={client}>
          Printers
          <SunmiDeviceSection />
        </QueryClientProvider>,
        OWNER,
      );
    // Shared by the first two drawings, so the failed answer outlives the unmount.
    const client = new QueryClient();
    const { unmount } = await draw(client);
    await expect.poll(() => client.getQueryCache().getAll()[0]?.state.status).toBe("error");
    await unmount();
    const { container } = await draw(client);
    // Only the fixed text is left, so the section drew nothing.
    expect(container.textContent).toBe("Printers");
    expect(isAvailable).toHaveBeenCalledOnce();

    isAvailable.mockResolvedValue({ available: true, formFactor: "handheld" } as never);
    // A new client is needed, since the old one holds the error and would not ask again.
    const { getByText } = await draw(new QueryClient());
    await expect.element(getByText("Sunmi built-in printer (58mm)")).toBeVisible();
  } finally {
    shell.leave();
  }
});
