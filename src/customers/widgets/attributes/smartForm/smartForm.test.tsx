import { useState } from "react";
import { beforeEach, expect, test } from "vitest";
import { page } from "vitest/browser";
import type { SmartFormAttributeValue } from "../../../../../contracts/records/SmartForm.ts";
import { makeName, readCustomer } from "../../../../testing/customerTestTools.ts";
import { drawInSalon } from "../../../../testing/drawInSalon.tsx";
import { clearDevice, signIn } from "../../../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../../../testing/watchCalls.ts";
import { CreateCustomerModal } from "../../pick/CreateCustomerModal.tsx";
import { SmartFormAttributeField } from "./SmartFormAttributeField.tsx";
import { SmartFormTableCell } from "./SmartFormTableCell.tsx";

const TEMPLATE = { templateId: "consent", templateVersionId: "consent#v1" };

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
  expect(value).toBe(completed);

  await view.click();
  await getByLabelText("Full name").fill("Ann Tan");
  const { sent } = watchCalls();
  await done.click();
  await expect.element(getByText("Draft")).toBeVisible();
  expect(value).toMatchObject({
    status: "draft",
    responseId: "customer-1-consent",
    annotations: [{ content: "Ann Tan" }],
  });
  expect(JSON.parse(sent.find(({ method }) => method === "PUT")?.body ?? "")).toMatchObject({
    customerId: "customer-1",
    status: "draft",
    templateSnapshot: { filename: "treatment-consent.pdf" },
    fieldValues: [{ fieldId: "name", value: "Ann Tan", filledBy: "aisyah" }],
  });
});

test("the form of a new customer waits until there is somebody to store it with", async () => {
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
  await getByRole("button", { name: "Create" }).click();
  await expect.poll(() => customerId).not.toBe("");
  const readForm = async () => (await readCustomer(customerId)).customAttributes?.consent;
  await expect.poll(readForm).toMatchObject({
    fieldType: "smartForm",
    value: { status: "draft", responseId: `${customerId}-consent`, annotations: [{ content: "Ann Tan" }] },
  });
});

test("a filled form opens from its cell to be read, at any size", async () => {
  const value = { status: "draft", annotations: [{ fieldId: "name", type: "text", content: "Ann Tan" }] };
  const { getByRole, getByText } = await drawInSalon(
    <SmartFormTableCell cellContext={{ value }} label="Consent" template={TEMPLATE} />,
  );
  await getByText("View document").click();
  await expect.element(getByText("Ann Tan")).toBeVisible();
  await expect.element(getByText("No signature")).toBeVisible();
  await expect.element(getByText("1 / 1")).toBeVisible();
  for (const _step of [1, 2, 3, 4]) await getByRole("button", { name: "Zoom in" }).click();
  await expect.element(getByText("200%")).toBeVisible();
  await expect.element(getByRole("button", { name: "Zoom in" })).toBeDisabled();
  await getByRole("button", { name: "Close" }).click();
  await expect.element(getByText("Ann Tan")).not.toBeInTheDocument();
});
