/*
 * Checks two pages that work without a session: the one on disconnecting Google Calendar and the
 * one that requests the deletion of an account. Both tests make the first attempt fail, look at
 * what the visitor is left with, and then let a second press of the same button succeed.
 */
import type { ComponentType } from "react";
import { createMemoryRouter, RouterProvider } from "react-router";
import { afterEach, expect, test, vi } from "vitest";
import { render } from "vitest-browser-react";
import { GalleryStage } from "../../design-system/gallery/GalleryStage.tsx";
import { answerInstead } from "../../testing/sessionTestTools.tsx";
import { AccountDeleteRequestPage } from "./AccountDeleteRequestPage.tsx";
import { GoogleOptOutPage } from "./GoogleOptOutPage.tsx";

afterEach(() => void vi.restoreAllMocks());

/** Without anybody signed in, nor the means to sign in. */
const open = (Page: ComponentType) =>
  render(<RouterProvider router={createMemoryRouter([{ path: "*", element: <Page /> }])} />, {
    wrapper: GalleryStage,
  });

test("the page of Google's permissions opens by itself, or its address is shown", async () => {
  // A plain object plays the opened tab, so that the test can read what the page did to it without
  // really going to Google. The real window as its opener makes the later null meaningful.
  const tab = { opener: window, location: { href: "" } };
  // Null is what a browser returns for a blocked tab, and it should lead to the alert with the
  // link.
  const openTab = vi.spyOn(window, "open").mockReturnValue(null);
  const { getByRole } = await open(GoogleOptOutPage);
  const revoke = getByRole("button", { name: "Revoke Google Access" });
  await revoke.click();
  const address = "https://myaccount.google.com/permissions";
  await expect.element(getByRole("alert").getByRole("link")).toHaveAttribute("href", address);

  openTab.mockReturnValue(tab as unknown as Window);
  await revoke.click();
  await expect.element(getByRole("alert")).toMatchTextContent("Google permissions page opened");
  // Compares the whole object, so both steps must have happened: the opener cut and the address
  // set.
  expect(tab).toEqual({ opener: null, location: { href: address } });
});

test("a request to delete an account is kept until it has arrived", async () => {
  const { getByRole, getByLabelText } = await open(AccountDeleteRequestPage);
  const submit = getByRole("button", { name: "Submit Deletion Request" });
  const email = getByLabelText("Email address");
  // Three near misses: a domain without a dot, a space before the at sign, and a domain that ends
  // in its dot. The button has to stay disabled for each.
  for (const unfinished of ["mei@salon", "mei lim@salon.my", "mei@salon."]) {
    await email.fill(unfinished);
    await expect.element(submit).toBeDisabled();
  }
  // About as short as an address with all its parts can be, so the check must not ask for more
  // than one character in any of them.
  await email.fill("m@s.m");
  // The server's failure must show the support address and leave the typed email in place, ready
  // for another try.
  answerInstead("/api/account/delete-request", async () => new Response(null, { status: 500 }));
  await submit.click();
  await expect.element(getByRole("alert")).toMatchTextContent("support@orvella.example");
  await expect.element(email).toHaveValue("m@s.m");

  // Takes the failing answer away, so the second press sends the kept address again without
  // anything being retyped.
  vi.restoreAllMocks();
  await submit.click();
  await expect.element(getByRole("heading", { level: 1 })).toHaveTextContent("Request Submitted");
});
