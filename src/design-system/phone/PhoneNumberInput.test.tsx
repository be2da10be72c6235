/*
 * Runs the phone number input in a real browser, with an owner around it that stores each reported
 * value and passes it back. The tests follow a number through typing, choosing a country and
 * leaving the field, and check both what is shown and what the owner was told. The last test
 * builds its own app context instead, to see where the starting country comes from.
 */
import { useState } from "react";
import { expect, test, vi } from "vitest";
import { userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { AppContext, type AppContextValue } from "../../core/session/AppContext.ts";
import { createAppStore, NO_STORAGE } from "../../core/session/store/createAppStore.ts";
import { GalleryStage } from "../gallery/GalleryStage.tsx";
import { PhoneNumberInput, type PhoneNumberInputProps } from "./PhoneNumberInput.tsx";
import { isUnreadablePhoneNo } from "./phoneRule.ts";

/**
 * Opens the input under a stateful owner. `reported` gives the arguments of the latest `onChange`,
 * so a number comes as a list of one, and undefined means that nothing was reported.
 */
async function openNumber(props: PhoneNumberInputProps = {}) {
  const onChange = vi.fn();
  function Customer() {
    const [number, setNumber] = useState(props.value);
    const keep = (value: typeof number) => {
      onChange(value);
      setNumber(value);
    };
    // The props come after `$isMobile`, so a test can replace it, but before `value` and
    // `onChange`, which have to stay the owner's. The button empties the value from outside,
    // without a report.
    return (
      <>
        <PhoneNumberInput $isMobile {...props} value={number} onChange={keep} />
        <button type="button" onClick={() => setNumber("")}>
          Next customer
        </button>
      </>
    );
  }
  const { getByRole, getByText } = await render(<Customer />, { wrapper: GalleryStage });
  const field = getByRole("textbox", { name: "Phone Number" });
  const country = getByRole("button", { name: /Country code/ });
  // The input is disabled until the phone number code has loaded, and typing before that would be
  // lost.
  await expect.element(field).toBeEnabled();
  return { getByRole, getByText, field, country, reported: () => onChange.mock.lastCall };
}

test("a number is typed with a chosen country, which stays until the field is left", async () => {
  const { getByRole, field, country, reported } = await openNumber({ label: "RecipientNumber" });
  await expect.element(country).toHaveTextContent("Malaysia +60");
  await userEvent.click(field);
  await userEvent.keyboard("012-345 6789");
  expect(reported()).toEqual(["+60123456789"]);

  await country.click();
  await userEvent.keyboard("+44{Enter}");
  await expect.element(country).toHaveTextContent("United Kingdom +44");
  // Emptying the field must not bring back the first country. The leading zero also stays while
  // typing and goes only on leaving, although the reported number never has it.
  await userEvent.clear(field);
  await userEvent.keyboard("07400 123456");
  await expect.element(field).toHaveValue("07400 123456");
  await expect.element(country).toHaveTextContent("United Kingdom +44");
  expect(reported()).toEqual(["+447400123456"]);
  await userEvent.keyboard("{Tab}");
  await expect.element(field).toHaveValue("7400123456");

  // A new value from the owner replaces the typed text and the country found for it.
  await userEvent.fill(field, "+65 9123 4567");
  await getByRole("button", { name: "Next customer" }).click();
  await expect.element(country).toHaveTextContent("Malaysia +60");
  await expect.element(field).toHaveValue("");
});

test("a foreign number typed without its plus finds its country, and a stored one stays as it is", async () => {
  // The digits after +60 are themselves a Singapore number. Passing through the field without
  // typing must neither reinterpret nor report it.
  const { field, country, reported } = await openNumber({ value: "+606591234567" });
  await userEvent.click(field);
  await userEvent.keyboard("{Tab}");
  await expect.element(country).toHaveTextContent("Malaysia +60");
  expect(reported()).toBeUndefined();
  await userEvent.clear(field);
  // As a Malaysian number this is possible but not valid, while "+6591234567" is valid, so the
  // foreign reading wins.
  await userEvent.keyboard("6591234567{Tab}");
  await expect.element(country).toHaveTextContent("Singapore +65");
  await expect.element(field).toHaveValue("91234567");
  expect(reported()).toEqual(["+6591234567"]);
});

test("the owner can tell a number that was taken out from one that cannot be read", async () => {
  const { getByText, field, country, reported } = await openNumber({ value: "+6591234567" });
  await expect.element(country).toHaveTextContent("Singapore +65");
  await expect.element(field).toHaveValue("91234567");
  await userEvent.click(field);
  // Leaves "912345". The owner gets a marked value at once, but the message waits until the field
  // is left, so that nobody is told off halfway through typing.
  await userEvent.keyboard("{Backspace}{Backspace}");
  expect(isUnreadablePhoneNo(reported()?.[0])).toBe(true);
  expect(getByText("This is not a complete phone number.").query()).toBeNull();
  await userEvent.keyboard("{Tab}");
  await expect.element(field).toHaveAccessibleDescription("This is not a complete phone number.");
  await expect.element(field).toHaveValue("912345");
  await userEvent.clear(field);
  // Null, and not a marked value, stands for an emptied field, which is no error.
  expect(reported()).toEqual([null]);
  await expect.element(field).toBeValid();
});

test("a number begins with the country of the branch, else with that of the business", async () => {
  // The store starts without a branch, so the country of the business is used.
  const appStore = createAppStore({}, NO_STORAGE);
  const business = { businessId: "salon", name: "Salon", country: "ID" };
  const onChange = vi.fn();
  const { getByRole } = await render(
    <AppContext value={{ appStore, business } as unknown as AppContextValue}>
      <PhoneNumberInput $isMobile onChange={onChange} />
    </AppContext>,
    { wrapper: GalleryStage },
  );
  const country = getByRole("button", { name: /Country code/ });
  await expect.element(country).toHaveTextContent("Indonesia +62");
  // The branch comes after the field is drawn, and an untouched field still follows it. The number
  // typed next is then read as a Singapore one.
  appStore.getState().onUpdateCurrBranch({ branchId: "orchard", name: "Orchard", countryCode: "SG" });
  await expect.element(country).toHaveTextContent("Singapore +65");
  await userEvent.fill(getByRole("textbox", { name: "Phone Number" }), "9123 4567");
  expect(onChange).toHaveBeenLastCalledWith("+6591234567");
});
