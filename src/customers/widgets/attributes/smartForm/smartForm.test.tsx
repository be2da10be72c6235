/*
 * Runs the form components in a real browser against calls that can be watched, delayed and read
 * back. The tests follow an answer through viewing, changing and storing, through a change of
 * template, and through the creation of its customer. The last two check zooming and the fitting
 * of text in the reading dialog. Device and session are set anew before each test.
 */
import { useState } from "react";
import { beforeEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import type { SmartFormAttributeValue } from "../../../../../contracts/records/SmartForm.ts";
import { causeFault } from "../../../../testing/causeFault.ts";
import { changeCustomer, makeName, readCustomer } from "../../../../testing/customerTestTools.ts";
import { drawInSalon } from "../../../../testing/drawInSalon.tsx";
import { clearDevice, SALON, signIn } from "../../../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../../../testing/watchCalls.ts";
import { callGetFormTemplate, callPutFormTemplate } from "../../../records/forms/smartFormCalls.ts";
import { CreateCustomerModal } from "../../pick/CreateCustomerModal.tsx";
import { SmartFormAttributeField } from "./SmartFormAttributeField.tsx";
import { SmartFormTableCell } from "./SmartFormTableCell.tsx";

/**
 * Carries ids alone, so the file name and the fields that the tests look for have to be loaded.
 */
const TEMPLATE = { templateId: "consent", templateVersionId: "consent#v1" };

// The wide viewport makes the document start at 100%, which the zoom test counts on. The name
// signed in here is expected later as filledBy.
beforeEach(async () => {
  await page.viewport(1440, 900);
  await clearDevice();
  await signIn("aisyah");
});

test("looking at a completed form changes nothing; what is filled in is stored with its customer", async () => {
  const completed: SmartFormAttributeValue = {
    status: "completed",
    annotations: [{ fieldId: "name", type: "text", content: "Ann" }],
  };
  // Mirrors the component's state at each render, so that the test can look at it from outside.
  let value = completed;
  function Form() {
    const [kept, setKept] = useState(value);
    value = kept;
    const place = { customerId: "customer-1", attributeId: "consent" };
    return (
      <SmartFormAttributeField
        label="Consent"
        value={kept}
        onChange={setKept}
        template={TEMPLATE}
        {...place}
      />
    );
  }
  const { getByLabelText, getByRole, getByText } = await drawInSalon(<Form />);
  const view = getByRole("button", { name: "View form" });
  const done = getByRole("button", { name: "Done" });
  await view.click();
  await expect.element(getByLabelText("Full name")).toHaveValue("Ann");
  await done.click();
  await expect.element(getByText("Completed")).toBeVisible();
  // Compared by identity: even an equal copy handed to onChange would fail here.
  expect(value).toBe(completed);

  await view.click();
  await getByLabelText("Full name").fill("Ann Tan");
  // Watching starts just before Done, so the PUT looked for below is the one that saves the
  // change.
  const { sent } = watchCalls();
  await done.click();
  // Changing a completed form takes it back to a draft.
  await expect.element(getByText("Draft")).toBeVisible();
  expect(value).toMatchObject({
    status: "draft",
    responseId: "customer-1-consent",
    annotations: [{ content: "Ann Tan" }],
  });
  // If no PUT was sent, parsing the empty string throws and the test fails as well.
  expect(JSON.parse(sent.find(({ method }) => method === "PUT")?.body ?? "")).toMatchObject({
    customerId: "customer-1",
    status: "draft",
    templateSnapshot: { filename: "treatment-consent.pdf" },
    fieldValues: [{ fieldId: "name", value: "Ann Tan", filledBy: "aisyah" }],
  });
});

test("an answer stays on its document, and is moved to a newer one by whoever fills it in anew", async () => {
  // The second version is made from the first, with another file name and without the allergies
  // field, so the two can be told apart on screen.
  const first = await callGetFormTemplate({ businessId: SALON, templateId: "consent", version: 1 });
  const fieldDefinitions = first.fieldDefinitions?.filter(({ fieldId }) => fieldId !== "allergies");
  const template = {
    ...first,
    templateVersionId: "consent#v2",
    version: 2,
    filename: "new.pdf",
    fieldDefinitions,
  };
  await callPutFormTemplate({ businessId: SALON, template });
  const place = { pageNumber: 1, position: { x: 60, y: 190 } };
  // The answer refers to the first version while the field below is given the second. Each
  // annotation has its own page and position, which lets "gone" be drawn without a field
  // definition.
  let value: SmartFormAttributeValue = {
    status: "completed",
    template: TEMPLATE,
    annotations: [
      { fieldId: "name", type: "text", content: "Ann", ...place },
      { fieldId: "gone", type: "text", content: "Latex", ...place },
      { fieldId: "signature", type: "signature", content: "data:image/png;base64,AA", ...place },
    ],
  };
  // Only records the change. The field is not drawn again with it, so its value prop stays the
  // first one.
  const keep = (changed: SmartFormAttributeValue) => {
    value = changed;
  };
  const { getByLabelText, getByRole, getByText } = await drawInSalon(
    <SmartFormAttributeField
      label="Consent"
      value={value}
      onChange={keep}
      template={template}
      attributeId="a"
    />,
  );
  // Viewing keeps to the answer's own document, so the old file name is expected although the
  // attribute has a newer template.
  await getByRole("button", { name: "View form" }).click();
  await expect.element(getByText("Latex")).toBeVisible();
  await expect.element(getByText("treatment-consent.pdf")).toBeVisible();
  // Filling changes over to the attribute's current template.
  await getByRole("button", { name: "Fill form" }).click();
  await expect.element(getByText("new.pdf")).toBeVisible();
  await getByLabelText("Full name").fill("Ann Tan");
  await getByRole("button", { name: "Done" }).click();
  // Arrays must match in length here, so only the name may be left of the three answers. It takes
  // its position from the new definition, not from the old annotation.
  expect(value).toMatchObject({
    template: { templateVersionId: "consent#v2", fieldDefinitions },
    annotations: [{ fieldId: "name", content: "Ann Tan", position: fieldDefinitions?.[0]?.position }],
  });
});

test("the form of a new customer waits until there is somebody to store it with", async () => {
  // Stays empty until the customer is created, which the poll below waits for.
  let customerId = "";
  const { getByLabelText, getByRole, getByText } = await drawInSalon(
    <CreateCustomerModal
      isOpen
      setOpen={() => {}}
      onCustomerCreated={(saved) => {
        customerId = saved.customerId;
      }}
    />,
  );
  await getByLabelText("Name").fill(makeName());
  await getByRole("button", { name: /Fill form/ }).click();
  await getByLabelText("Full name").fill("Ann Tan");
  await getByRole("button", { name: "Done" }).click();
  await expect.element(getByText("Draft")).toBeVisible();
  // Holds back the saving of the response for a second, which leaves time to read and change the
  // customer before its responseId arrives.
  await causeFault({ method: "PUT", path: "/formResponses", kind: "delay", milliseconds: 1000, times: 1 });
  await getByRole("button", { name: "Create" }).click();
  await expect.poll(() => customerId).not.toBe("");
  // Somebody else is quicker than the slow line.
  const { customAttributes } = await readCustomer(customerId);
  // The customer is stored already, but its form does not have a response yet.
  expect(customAttributes?.consent).not.toMatchObject({ value: { responseId: expect.anything() } });
  const allergies = { fieldType: "multiSelect", label: "Allergies", value: ["Latex"] } as const;
  // Keeps the attributes just read and adds one, as another user would in the meantime.
  await changeCustomer({ customerId, customAttributes: { ...customAttributes, allergies } });
  const readAttributes = async () => (await readCustomer(customerId)).customAttributes;
  // Both must be there in the end: the late responseId may not overwrite the allergies added while
  // it was under way. The timeout leaves room for the delay of 1000 ms.
  await expect.poll(readAttributes, { timeout: 5000 }).toMatchObject({
    consent: {
      fieldType: "smartForm",
      value: { status: "draft", responseId: `${customerId}-consent`, annotations: [{ content: "Ann Tan" }] },
    },
    allergies,
  });
});

test("a filled form opens from its cell to be read, at any size", async () => {
  const value = { status: "draft", annotations: [{ fieldId: "name", type: "text", content: "Ann Tan" }] };
  const { getByRole, getByText } = await drawInSalon(
    <SmartFormTableCell cellContext={{ value }} label="Consent" template={TEMPLATE} />,
  );
  await getByText("View document").click();
  await expect.element(getByText("Ann Tan")).toBeVisible();
  // The name has a field in the template, so the fields left empty are drawn too, among them the
  // signature.
  await expect.element(getByText("No signature")).toBeVisible();
  // The count is 0 until the document is loaded, so this also waits for the page.
  await expect.element(getByText("1 / 1")).toBeVisible();
  // Four steps of 25% lead from 100% to the upper limit of 200%, where the button is disabled.
  for (const _step of [1, 2, 3, 4]) await getByRole("button", { name: "Zoom in" }).click();
  await expect.element(getByText("200%")).toBeVisible();
  await expect.element(getByRole("button", { name: "Zoom in" })).toBeDisabled();
  await getByRole("button", { name: "Close" }).click();
  await expect.element(getByText("Ann Tan")).not.toBeInTheDocument();
});

test("a text that is too long for its field is drawn smaller until it fits, and never cut off", async () => {
  // A height of 60 gives a starting size of 14, as 60% of it is 36 and the cap is 14.
  const place = { pageNumber: 1, position: { x: 60, y: 272, width: 475, height: 60 } };
  async function drawText(content: string) {
    const annotations = [{ fieldId: "allergies", type: "text", content, ...place }];
    const { getByText, unmount } = await drawInSalon(
      <SmartFormTableCell
        cellContext={{ value: { status: "draft", annotations } }}
        label="Consent"
        template={TEMPLATE}
      />,
    );
    await getByText("View document").click();
    const text = getByText(content);
    await expect.element(text).toBeVisible();
    const box = text.element();
    // The text fits if its scrollHeight is no more than its clientHeight. The overflow is read
    // from the parent, the field's box, as that is what could cut the text off.
    const look = {
      isWithin: box.scrollHeight <= box.clientHeight,
      size: Number.parseFloat(getComputedStyle(box).fontSize),
      overflow: getComputedStyle(box.parentElement ?? box).overflow,
    };
    // The measurements are plain values taken before this, and the page is free for the next text.
    await unmount();
    return look;
  }
  const sentence = "Allergic to latex and nuts, with epilepsy since March.";
  expect(await drawText(sentence)).toMatchObject({ isWithin: true, size: 14 });
  // Six sentences do not fit at 14, so the size goes down by 0.5 at a time until they do.
  const smaller = await drawText(Array(6).fill(sentence).join(" "));
  expect(smaller.isWithin).toBe(true);
  expect(smaller.size).toBeLessThan(14);
  // Sixty do not fit even at 7, where the shrinking stops, and the rest has to stay visible beyond
  // the edge.
  expect(await drawText(Array(60).fill(sentence).join(" "))).toEqual({
    isWithin: false,
    size: 7,
    overflow: "visible",
  });
});
