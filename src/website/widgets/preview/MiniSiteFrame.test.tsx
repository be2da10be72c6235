import { FormProvider, useForm } from "react-hook-form";
import { beforeEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import type { MiniprogramPreviewMessage } from "../../../../contracts/miniSite.ts";
import { FormTextField } from "../../../design-system/forms/FormTextField.tsx";
import { openSettings, textbox } from "../../../testing/openSettings.tsx";
import { clearDevice, signIn } from "../../../testing/sessionTestTools.tsx";
import { MiniSiteFrame } from "./MiniSiteFrame.tsx";

beforeEach(async () => {
  await clearDevice();
  await signIn("aisyah");
});

function Preview() {
  const form = useForm<MiniprogramPreviewMessage & { other?: string }>({
    defaultValues: {
      theme: { colorPrimary: "#000001" },
      serviceDisplayConfig: [
        { tabName: "Weddings", services: [{ serviceId: "s", name: "Veil" }], serviceIds: ["s"] },
      ],
      websiteClientSettings: {
        msg_promotion: "<p>Two for <b>one</b></p>",
        byoApiKey: "gateway-key",
        p_cash: true,
      },
    },
  });
  return (
    <FormProvider {...form}>
      <FormTextField name="theme.colorPrimary" label="Colour" />
      <FormTextField name="other" label="Other" />
      <MiniSiteFrame width={375} height={667} zoom={0.5} />
    </FormProvider>
  );
}

test("the site shows what is not saved yet: told at once, with each change, and again for a late listener", async () => {
  await openSettings("/preview", { "/preview": Preview });
  const frame = page.getByTitle("Preview");
  await expect.element(frame).toBeInTheDocument();
  const iframe = frame.element() as HTMLIFrameElement;
  const received: MiniprogramPreviewMessage[] = [];
  iframe.addEventListener("load", () =>
    iframe.contentWindow?.addEventListener("message", ({ data }) => received.push(data)),
  );
  const read = (part: string) => iframe.contentDocument?.querySelector(part)?.textContent;
  await expect.poll(() => read("#promotion")).toBe("Two for one");
  expect(read("#services")).toBe("WeddingsVeil");
  expect(read("#payment")).toBe("Pay at the store");

  await textbox("Colour").fill("#000002");
  await textbox("Other").fill("not for the site");
  await textbox("Colour").fill("#000003");
  await expect
    .poll(() => received.map(({ theme }) => theme?.colorPrimary), { timeout: 5000 })
    .toEqual(["#000001", "#000002", "#000003", "#000003"]);
  expect(JSON.stringify(received)).not.toContain("gateway-key");
  expect(iframe.contentDocument?.documentElement.style.getPropertyValue("--colorPrimary")).toBe("#000003");
  expect(iframe.getBoundingClientRect().width).toBeCloseTo(187.5, 0);
});
