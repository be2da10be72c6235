/*
 * Runs the preview with a real form and a real iframe and looks at both ends: the messages that
 * arrive, and what the site makes of them. A listener put into the iframe's window records the
 * messages, and held timers make the moment of the repeat exact. At the end another page takes the
 * site's place, to show that the settings do not reach it.
 */
import { FormProvider, useForm } from "react-hook-form";
import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import type { MiniprogramPreviewMessage } from "../../../../contracts/miniSite.ts";
import { FormTextField } from "../../../design-system/forms/FormTextField.tsx";
import { holdTimers } from "../../../testing/kitTestTools.ts";
import { openSettings, textbox } from "../../../testing/openSettings.tsx";
import { clearDevice, signIn } from "../../../testing/sessionTestTools.tsx";
import { MiniSiteFrame } from "./MiniSiteFrame.tsx";

beforeEach(async () => {
  await clearDevice();
  await signIn("aisyah");
});

/**
 * The frame reads its settings from the form around it. The field "other" is no part of the
 * message, and byoApiKey is there to be searched for in what was sent.
 */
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
  const received: MiniprogramPreviewMessage[] = [];
  // A load event does not bubble, so the document has to catch it on the way down, which is also
  // before the listeners on the iframe itself. Once a message has arrived, later loads are
  // ignored.
  const listen = ({ target }: Event) => {
    if (!(target instanceof HTMLIFrameElement) || received.length > 0) return;
    // Held from here on, before the first message sets the timer for the repeat.
    holdTimers();
    target.contentWindow?.addEventListener("message", ({ data }) => received.push(data));
  };
  // Hears of it before the page does.
  document.addEventListener("load", listen, true);
  onTestFinished(() => document.removeEventListener("load", listen, true));
  const listColours = () => received.map(({ theme }) => theme?.colorPrimary);

  await openSettings("/preview", { "/preview": Preview });
  const frame = page.getByTitle("Preview");
  await expect.element(frame).toBeInTheDocument();
  const iframe = frame.element() as HTMLIFrameElement;
  const read = (part: string) => iframe.contentDocument?.querySelector(part)?.textContent;
  // The tags are gone from the text, so the site has rendered the promotion as HTML.
  await expect.poll(() => read("#promotion")).toBe("Two for one");
  expect(read("#services")).toBe("WeddingsVeil");
  expect(read("#payment")).toBe("Pay at the store");

  await textbox("Colour").fill("#000002");
  // Leaves the text of the message as it was, so nothing is sent: three messages are expected
  // below, not four.
  await textbox("Other").fill("not for the site");
  await textbox("Colour").fill("#000003");
  await expect.poll(listColours).toEqual(["#000001", "#000002", "#000003"]);
  // Changes do not put off the repeat here, since repeatsChanges is not given: it is due 1500 ms
  // after the first message.
  vi.advanceTimersByTime(1499);
  // Messages are delivered later than they are posted, so one frame passes before they are
  // counted.
  await new Promise(requestAnimationFrame);
  expect(received).toHaveLength(3);
  vi.advanceTimersByTime(1);
  // The repeat reads the form again and so carries #000003, not the colour of the first message.
  await expect.poll(listColours).toEqual(["#000001", "#000002", "#000003", "#000003"]);
  expect(JSON.stringify(received)).not.toContain("gateway-key");
  expect(iframe.contentDocument?.documentElement.style.getPropertyValue("--colorPrimary")).toBe("#000003");
  // 375 px at a zoom of 0.5.
  expect(iframe.getBoundingClientRect().width).toBeCloseTo(187.5, 0);

  // Whoever has taken the site's place hears nothing of it.
  const heard: unknown[] = [];
  const hear = ({ data }: MessageEvent) => void heard.push(data);
  window.addEventListener("message", hear);
  onTestFinished(() => window.removeEventListener("message", hear));
  // Sends back whatever it hears, and says "there" once it is listening.
  const echo =
    "<script>onmessage = ({ data }) => parent.postMessage(data, '*'); parent.postMessage('there', '*')</script>";
  // A data: page has an opaque origin. It never equals the one the settings are posted to, so the
  // browser drops them.
  iframe.src = `data:text/html,${encodeURIComponent(echo)}`;
  await expect.poll(() => heard).toEqual(["there"]);
  await textbox("Colour").fill("#000004");
  // Posted after the colour and open to any origin. Its echo arriving alone shows that the colour
  // was dropped and is not just late.
  iframe.contentWindow?.postMessage("for everybody", "*");
  await expect.poll(() => heard).toEqual(["there", "for everybody"]);
});
