/*
 * Runs the WhatsApp page and the message template pages in a real browser, from opening an address
 * to reading back what was stored. Each test starts on a cleared device with the same user signed
 * in, then works through the page as a user would. `causeFault` makes chosen calls fail, lag or
 * lose their answer, and the read helpers ask the services directly, so that the stored record is
 * checked and not just the screen.
 */
import { beforeEach, expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import {
  callListManualTemplates,
  callUpsertManualTemplate,
} from "../../../appointments/records/manualTemplateCalls.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { causeFault, liftFaults } from "../../../testing/causeFault.ts";
import { button, openSettings, textbox } from "../../../testing/openSettings.tsx";
import { clearDevice, SALON, signIn } from "../../../testing/sessionTestTools.tsx";
import { getBusinessSetting } from "../../records/businessSettingCalls.ts";
import { MessageTemplateDetailsPage } from "./MessageTemplateDetailsPage.tsx";
import { MessageTemplateListPage } from "./MessageTemplateListPage.tsx";
import { WhatsappSettingsPage } from "./WhatsappSettingsPage.tsx";

/**
 * Serves in two roles: typed into a note it must appear literally, and stored as template markup
 * it must lose its handler.
 */
const ATTACK = "<img src=x onerror=alert(1)>";
const BANGSAR = { businessId: SALON, branchId: "bangsar" };
const LIST = "/settings/communications/messageTemplate/bangsar";
/**
 * A locator is looked up anew at each use, so it can be made once here, before a page is open.
 */
const preview = page.getByRole("region", { name: "Preview" });

/**
 * The pages are registered together so that a test can move from one to another; creating and
 * editing share one component.
 */
const open = (address: string) =>
  openSettings(address, {
    [ROUTES.SETTINGS_COMMUNICATIONS_WHATSAPP]: WhatsappSettingsPage,
    [ROUTES.SETTINGS_COMMUNICATIONS_MESSAGE_TEMPLATE]: MessageTemplateListPage,
    [ROUTES.SETTINGS_COMMUNICATIONS_MESSAGE_TEMPLATE_CREATE]: MessageTemplateDetailsPage,
    [ROUTES.SETTINGS_COMMUNICATIONS_MESSAGE_TEMPLATE_DETAILS]: MessageTemplateDetailsPage,
  });
/**
 * Without a branch id this reads the texts of the business itself.
 */
const readTexts = (branchId?: string) =>
  getBusinessSetting({ businessId: SALON, branchId, settingId: "WHATSAPP_T" });
const listTemplates = async () => (await callListManualTemplates(BANGSAR)).result ?? [];
/**
 * Writes past the form and under a fixed id, so a second call with the same id changes that
 * template, as a colleague would.
 */
const makeTemplate = (templateId: string, templateName: string, content: string) =>
  callUpsertManualTemplate({
    ...BANGSAR,
    manualTemplate: { templateId, templateType: "CUSTOMER", templateName, content },
  });

beforeEach(async () => {
  await page.viewport(1440, 1100);
  await clearDevice();
  await signIn("aisyah");
});

test("the business's texts stand in for a branch without its own, but not for a failed reading, and stay as they are", async () => {
  // Read before anything is touched, as the measure for the branch's fallback and for the final
  // check that the business's record is unchanged.
  const shared = await readTexts();
  await causeFault({ method: "GET", path: "gurney/s/WHATSAPP_T", kind: "refuse" });
  const { save } = await open("/settings/communications/whatsapp/gurney");
  await expect.element(button("Try again")).toBeVisible();
  expect(button("Save").query()).toBeNull();
  // This fault has no `times`, so it is lifted before the retry.
  await liftFaults();
  await button("Try again").click();

  const note = textbox("Custom message (Optional)");
  // The branch has no texts of its own, so a reading that succeeds shows those of the business.
  await expect.element(note).toHaveValue(String(shared?.cfm_custom_msg));
  await note.fill("five     blanks");
  await button("Save").click();
  await expect.poll(() => page.getByText(/cannot contain newlines/).elements()).toHaveLength(2);
  await note.fill(ATTACK);
  // The note is escaped before it enters the markup, so the tag is read as text in the preview.
  await expect.element(preview).toMatchTextContent(`Note from business: ${ATTACK}`);
  await button("Chinese").click();
  await expect.element(preview).toMatchTextContent(`商家留言：${ATTACK}`);
  await button("Cancellation").click();
  // The field is gone from this view, yet what was typed must still be saved below.
  await expect.element(note).not.toBeInTheDocument();

  await save("WhatsApp template saved");
  // The reminder text was never edited, but the branch's first own record must carry it over from
  // the business.
  expect(await readTexts("gurney")).toMatchObject({
    branchId: "gurney",
    language: "zh-CN",
    cfm_custom_msg: ATTACK,
    rmdr_custom_msg: shared?.rmdr_custom_msg,
  });
  expect(await readTexts()).toEqual(shared);
});

test("a slow save is told of on the page to which one has gone on", async () => {
  const { router, listToasts } = await open("/settings/communications/whatsapp/bangsar");
  await textbox("Branch location").fill("https://maps.example/here");
  // The write is held for 1.5 seconds, so the navigation comes before its answer and the toast has
  // to appear on the list page.
  await causeFault({ method: "PUT", path: "/s/WHATSAPP_T", kind: "delay", milliseconds: 1500 });
  await button("Save").click();
  await router.navigate(LIST);
  await expect.poll(listToasts).toEqual(["WhatsApp template saved"]);
});

test("a new template needs a name, takes variables, and is made once although the answer gets lost", async () => {
  const { save, router } = await open(ROUTES.SETTINGS_COMMUNICATIONS_MESSAGE_TEMPLATE_CREATE);
  await button("Save").click();
  await expect.element(page.getByText("Name cannot be empty").first()).toBeVisible();
  await textbox("Name").fill("See you");
  await button(/Variable/).click();
  await page.getByRole("option", { name: "Booking date" }).click();
  await button("Add").click();
  await expect.element(textbox("Content")).toMatchTextContent("{{booking_date}}");
  // The sample booking starts at the present time, so the shape of the date is checked and not a
  // fixed day.
  await expect.element(preview).toMatchTextContent(/day, \d\d \w+ \d{4}/);
  // Which no longer offers what was chosen.
  await button(/Type/).click();
  await page.getByRole("option", { name: "Customer" }).click();
  // With the type changed, this click must add nothing; the content checked below holds the
  // placeholder just once.
  await button("Add").click();

  // The answer to the first write is cut off, once. The save has to get through all the same, and
  // the list may then hold only one template of this name.
  await causeFault({ method: "PUT", path: "/manualTemplate", kind: "cut", times: 1 });
  await save("Message template saved");
  const made = (await listTemplates()).filter(({ templateName }) => templateName === "See you");
  // Matching against an array also checks its length. The leading blank comes from
  // `appendPlaceholder`, which puts one before the key even when the content is empty.
  expect(made).toMatchObject([{ templateType: "CUSTOMER", content: " {{booking_date}}" }]);
  // The list replaces the form in the history, so going back does not lead to the finished form.
  await expect
    .poll(() => router.state)
    .toMatchObject({ location: { pathname: LIST }, historyAction: "REPLACE" });
});

test("stored markup is cleaned in the preview, and an edit leaves what a colleague has changed", async () => {
  await makeTemplate("marked", "Marked", `<p>Hi {{customer_name}}${ATTACK}</p>`);
  const { listToasts } = await open("/settings/communications/messageTemplate/details/marked");
  await expect.element(preview).toMatchTextContent("Hi Nadia Rahman");
  // Looks at the markup itself, since a handler left on the image would not show in the text.
  expect(preview.element().innerHTML).not.toContain("onerror");

  // Changed after the page has loaded. The open form still holds the old content, so sending more
  // than the edited name would undo this.
  await makeTemplate("marked", "Marked", "<p>Hello</p>");
  await textbox("Name").fill("Renamed");
  await userEvent.keyboard("{Enter}");
  await expect.poll(listToasts).toEqual(["Message template saved"]);
  expect(await listTemplates()).toContainEqual(
    expect.objectContaining({ templateName: "Renamed", content: "<p>Hello</p>" }),
  );
});

test("the list is searched by its words, and what a refusal leaves of a selection can be deleted again", async () => {
  // Here tags split the searched phrase, so finding both rows shows that the search goes by the
  // text without its markup, and without regard to case.
  await makeTemplate("gone", "First", "<p>Zest and <strong>tea</strong></p>");
  await makeTemplate("stuck", "Second", "<p>Zest and tea</p>");
  await open(LIST);
  // Rows without a link, such as column headings, are not counted.
  const rows = page.getByRole("row").filter({ has: page.getByRole("link") });
  await page.getByRole("searchbox").fill("zest and tea");
  await expect.poll(() => rows.elements()).toHaveLength(2);
  for (const row of rows.all()) await row.getByRole("checkbox").click();

  async function deleteSelected(names: string) {
    await button("More").click();
    await page.getByRole("menuitem", { name: "Delete" }).click();
    await expect.element(page.getByText(`delete templates ${names}?`, { exact: false })).toBeVisible();
    await button("Delete").click();
  }
  // Only the second template is refused, and only once, so the first is deleted and the later
  // attempt succeeds.
  await causeFault({
    method: "DELETE",
    path: "/manualTemplate/stuck",
    kind: "refuse",
    body: { message: "Not today" },
    times: 1,
  });
  await deleteSelected("First, Second");
  await expect.element(page.getByText("Not today")).toBeVisible();
  await expect.poll(() => rows.elements()).toHaveLength(1);
  // No row is ticked again: the refused template must have stayed selected.
  await deleteSelected("Second");
  await expect.poll(() => rows.elements()).toHaveLength(0);
  // Templates that were not selected must still be there.
  expect((await listTemplates()).map(({ templateId }) => templateId)).toEqual(
    expect.arrayContaining(["miss-you", "thank-you"]),
  );
});
