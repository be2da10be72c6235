/*
 * Checks how the builder's form is stored when things go wrong. One form feeds two documents, the
 * looks and the client settings, and each is written by its own request, so one can be refused
 * while the other goes through. The tests mount the real provider and form frame around a few
 * fields, cause a fault in a chosen request, and then compare the screen, the toasts and both
 * stored documents. Galleries and pictures are covered too, as they take other ways than the typed
 * fields. Faults have to be set before the press that sends the request.
 */
import { useFormContext } from "react-hook-form";
import { beforeEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import { ROUTES } from "../../../../core/addresses/ROUTES.ts";
import { FormTextField } from "../../../../design-system/forms/FormTextField.tsx";
import { getBusinessSetting } from "../../../../settings/records/businessSettingCalls.ts";
import { causeFault, liftFaults } from "../../../../testing/causeFault.ts";
import { button, openSettings, textbox } from "../../../../testing/openSettings.tsx";
import { clearDevice, SALON, signIn } from "../../../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../../../testing/watchCalls.ts";
import { callGetClientSettings, callPutClientSettings } from "../../../records/clientSettingsCalls.ts";
import { BuilderFormFrame } from "../controls/BuilderFormFrame.tsx";
import { MiniprogramCustomisationLayout } from "../MiniprogramCustomisationLayout.tsx";
import { MiniprogramModalHost } from "../panels/MiniprogramModalHost.tsx";
import { WidgetSettingsPanel } from "../panels/WidgetSettingsPanel.tsx";
import { MiniprogramCustomisationProvider } from "./MiniprogramCustomisationProvider.tsx";

const HREF = ROUTES.SETTINGS_MINIPROGRAM_CUSTOMISATION;
const WEBSITE = { businessId: SALON, clientId: "bookingWebsite" };
/**
 * The looks are a business setting with this id, and the same id in a request's path is what the
 * faults below aim at.
 */
const readLooks = () => getBusinessSetting({ businessId: SALON, settingId: "W_C_1" });
const readBehaviour = () => callGetClientSettings(WEBSITE);

/** A field of each document, and the galleries, which are stored at once. */
const open = () =>
  openSettings(HREF, {
    // Replaces the page at the builder's address with a small one, so that the tests need only
    // these fields and panels.
    [HREF]: () => (
      <MiniprogramCustomisationProvider>
        <BuilderFormFrame>
          <FormTextField name="theme.colorPrimary" label="Colour" />
          <FormTextField name="websiteClientSettings.ext_facebook" label="Facebook" />
          <PickInstructions />
          <WidgetSettingsPanel panelId="opening-hours" />
          <WidgetSettingsPanel panelId="gallery" />
          <MiniprogramModalHost />
        </BuilderFormFrame>
      </MiniprogramCustomisationProvider>
    ),
  });

function PickInstructions() {
  const { setValue } = useFormContext();
  // Puts a file into the form without a file chooser. It has to be marked dirty, or the form would
  // not see a change to save.
  const pick = () => setValue("paymentInstr", new File(["Pay here"], "pay.png"), { shouldDirty: true });
  return (
    <button type="button" onClick={pick}>
      Pick
    </button>
  );
}

beforeEach(async () => {
  await clearDevice();
  await signIn("aisyah");
});

// The same story is told twice with the roles exchanged, so neither document may depend on the
// other one's success.
test.each([
  { refused: "/client/settings/", stored: "Colour", lost: "Facebook" },
  { refused: "/s/W_C_1", stored: "Facebook", lost: "Colour" },
])(
  "when $refused refuses the save, the other document is stored, and what was typed waits for another try",
  async ({ refused, stored, lost }) => {
    // The field named later is one that the type does not know, hence the cast. It stands for data
    // that a save must carry along untouched.
    await callPutClientSettings({
      ...WEBSITE,
      settings: { ext_facebook: "https://old.example", later: 7 } as object,
    });
    const { save, listToasts } = await open();
    // Gives six digits, which also make a valid colour: a random 0.5 leads to 549999.5, is rounded
    // down and becomes #549999. A new value on each run is unlikely to be the stored one already.
    const typed = {
      Colour: `#${Math.floor(Math.random() * 899999 + 100000)}`,
      Facebook: "https://new.example",
    };
    await textbox("Colour").fill(typed.Colour);
    await textbox("Facebook").fill(typed.Facebook);
    await causeFault({ method: "PUT", path: refused, kind: "refuse" });
    await save("Error");
    // The refused half must not be reset to the stored value after the failure.
    await expect.element(textbox(lost)).toHaveValue(typed[lost as keyof typeof typed]);

    // Only the other half is still an edit.
    await button("Cancel").click();
    await expect.element(textbox(lost)).not.toHaveValue(typed[lost as keyof typeof typed]);
    // Cancel returns to what is stored, and for this half that is already the new value.
    await expect.element(textbox(stored)).toHaveValue(typed[stored as keyof typeof typed]);

    await liftFaults();
    await textbox(lost).fill(typed[lost as keyof typeof typed]);
    await save("Miniprogram Settings saved");
    expect(await readLooks()).toMatchObject({ version: 2.1, theme: { colorPrimary: typed.Colour } });
    // The new address has been written, and the unknown field has come through both saves.
    expect(await readBehaviour()).toMatchObject({ ext_facebook: typed.Facebook, later: 7 });
    // One toast for the failed save and one for the good one, so a half-stored save is not
    // announced as two events.
    expect(listToasts()).toHaveLength(2);
  },
);

// Follows a value that goes from old to new and back. After the half-failed save the new one is
// stored, so typing the old one again has to count as an edit, although it is what the form held
// at first.
test.each([
  { refused: "/s/W_C_1", stored: "Facebook", lost: "Colour" },
  { refused: "/client/settings/", stored: "Colour", lost: "Facebook" },
])(
  "what a save has stored before $refused refused it can be put back, also after another one that failed",
  async ({ refused, stored, lost }) => {
    const before = { Colour: "#101010", Facebook: "https://old.example" };
    const typed = { Colour: "#202020", Facebook: "https://new.example" };
    const fill = async (name: string, values: object) => textbox(name).fill(Reflect.get(values, name));
    const { save, listToasts } = await open();
    // The fields are filled one after the other, and this first save makes the old values the
    // stored ones.
    for (const name of [stored, lost]) await fill(name, before);
    await save("Miniprogram Settings saved");
    for (const name of [stored, lost]) await fill(name, typed);
    // The other document is back on the screen by then.
    await causeFault({ method: "GET", path: refused, kind: "delay", milliseconds: 700, times: 1 });
    // Refuses one document once; the other gets its new value stored by the same save.
    await causeFault({ method: "PUT", path: refused, kind: "refuse", times: 1 });
    await save("Error");
    await fill(stored, before);
    // Two refusals, one for each document, so this save stores nothing. It must not make the form
    // forget which values still differ from the stored ones.
    await causeFault({ method: "PUT", path: "", kind: "refuse", times: 2 });
    await button("Save").click();
    // The toasts so far are the first save, the half-failed one and this one.
    await expect.poll(listToasts).toHaveLength(3);
    await button("Save").click();
    await expect.poll(listToasts).toHaveLength(4);
    const now = { ...typed, [stored]: Reflect.get(before, stored) };
    expect(await readLooks()).toMatchObject({ theme: { colorPrimary: now.Colour } });
    expect(await readBehaviour()).toMatchObject({ ext_facebook: now.Facebook });
  },
);

test("a gallery is stored at once and without the colour, which waits in the form for its own save", async () => {
  const { save, listToasts } = await open();
  await textbox("Colour").fill("#123456");
  await button(/^(Create|New) gallery$/).click();
  const dialog = page.getByRole("dialog");
  // Pressed with an empty name first, which has to be refused in the dialog.
  await dialog.getByRole("button", { name: "Create gallery" }).click();
  await expect.element(dialog.getByText("Gallery name cannot be empty")).toBeVisible();
  await dialog.getByRole("textbox", { name: "Gallery name" }).fill("Curls at noon");

  // Only one request is refused, so the dialog stays open with its name and the next press is a
  // true second try.
  await causeFault({ method: "PUT", path: "/s/W_C_1", kind: "refuse", times: 1 });
  await dialog.getByRole("button", { name: "Create gallery" }).click();
  await expect.poll(listToasts).toEqual(["Error"]);
  // Stored, though its answer gets lost.
  await causeFault({ method: "PUT", path: "/s/W_C_1", kind: "cut", times: 1 });
  await dialog.getByRole("button", { name: "Create gallery" }).click();
  await expect.element(page.getByText("Curls at noon")).toBeVisible();
  // The dialog closes although the answer was lost, so the gallery must have been found to be
  // stored.
  await expect.element(dialog).not.toBeInTheDocument();

  const withGallery = await readLooks();
  expect(withGallery).not.toMatchObject({ theme: { colorPrimary: "#123456" } });
  // The name occurs once: neither the refused try nor the lost answer may lead to a second
  // gallery.
  expect(JSON.stringify(withGallery?.landingPageWidgets).match(/Curls at noon/g)).toHaveLength(1);
  await expect.element(textbox("Colour")).toHaveValue("#123456");
  await save("Miniprogram Settings saved");
  const saved = await readLooks();
  expect(saved).toMatchObject({ theme: { colorPrimary: "#123456" } });
  // The form was opened before the gallery existed, so its save must not write back the older list
  // of widgets.
  expect(saved?.landingPageWidgets).toEqual(withGallery?.landingPageWidgets);
});

// Both requests write the same document, so whichever comes second has to build on what the first
// one stored.
test("a gallery that is stored while a save is under way leaves what that saves, and the other way round", async () => {
  const { listToasts } = await open();
  const dialog = page.getByRole("dialog");
  // Its code has to be there, or it opens after the save.
  await button(/^(Create|New) gallery$/).click();
  await dialog.getByRole("button", { name: "Cancel" }).click();
  // Gives the save a change among the widgets, the very list that the gallery is added to.
  await button("Show branch opening hours").click();
  // Holds up only the first write, which is that of the save, long enough for the gallery to be
  // typed and sent meanwhile.
  await causeFault({ method: "PUT", path: "/s/W_C_1", kind: "delay", milliseconds: 3000, times: 1 });
  await button("Save").click();
  await button(/^(Create|New) gallery$/).click();
  await dialog.getByRole("textbox", { name: "Gallery name" }).fill("Braids");
  await dialog.getByRole("button", { name: "Create gallery" }).click();
  // The order matters: the gallery reports its success after the save, though the save's request
  // was held up for three seconds.
  await expect.poll(listToasts).toEqual(["Miniprogram Settings saved", "Success"]);
  const widgets = JSON.stringify((await readLooks())?.landingPageWidgets);
  // Switched off by the press above. A gallery written from an older copy of the widgets would
  // have undone this.
  expect(widgets).toContain('"type":"opening-hours","data":{"enabled":false');
  expect(widgets).toContain("Braids");
});

test("a picture of payment instructions that was not stored stays chosen, and the next save takes it along", async () => {
  const readPicture = async () => (await readBehaviour())?.p_custom_paym_instr_attachment;
  const before = await readPicture();
  const { listToasts } = await open();
  await button("Pick").click();
  await textbox("Facebook").fill("https://new.example");
  // The upload of the picture fails once, while the settings themselves can still be written.
  await causeFault({ method: "POST", path: "/assets", kind: "refuse", times: 1 });
  await button("Save").click();
  // A toast of its own tells that the rest was stored, so the failed picture does not hold back
  // the address typed beside it.
  await expect.poll(listToasts).toEqual(["Miniprogram Settings saved, but without the new picture"]);
  expect(await readBehaviour()).toMatchObject({ ext_facebook: "https://new.example" });
  expect(await readPicture()).toBe(before);

  // The button is still there because the file is still an unsaved change; nothing is picked again
  // before this press.
  await button("Save").click();
  await expect.poll(listToasts).toHaveLength(2);
  const address = await readPicture();
  expect(address).not.toBe(before);
  // Fetching the address proves that it leads to the picked file, not merely that it has changed.
  expect(await (await fetch(address ?? "")).text()).toBe("Pay here");
  // With the picture stored as well, nothing is left to save and the button goes.
  await expect.element(button("Save")).not.toBeInTheDocument();
});

test("nothing can be saved before both documents have been read, and a failed read offers another try", async () => {
  // Without a number of times the refusal lasts until the faults are lifted, so no repeated
  // request can slip through.
  await causeFault({ method: "GET", path: "/client/settings/", kind: "refuse" });
  await open();
  await expect.element(button("Try again")).toBeVisible();
  // The looks could be read, yet their field is missing as well: the form starts with both
  // documents or not at all.
  expect(textbox("Colour").elements()).toEqual([]);
  await liftFaults();
  await button("Try again").click();
  await expect.element(textbox("Colour")).toBeVisible();
});

test("a branch's admin is not let in, and nothing is read for her", async () => {
  // Drops the session from the common set-up, as this test needs another user.
  await clearDevice();
  await signIn("weiling");
  // Watching starts after the sign-in and before the page opens, so the list holds what the page
  // itself asks for.
  const { sent } = watchCalls();
  // Mounts the whole layout in place of the bare provider, since the refusal of access is part of
  // what is tested.
  await openSettings(HREF, { [HREF]: MiniprogramCustomisationLayout });
  await expect.element(page.getByText("You don't have access to this page.", { exact: false })).toBeVisible();
  // Hiding the builder is not enough; neither document may even be requested.
  expect(sent.filter(({ address }) => /client\/settings|W_C_1/.test(address))).toEqual([]);
});
