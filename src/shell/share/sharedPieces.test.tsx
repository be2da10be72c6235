/*
 * Checks the small shared pieces: the address line, the member cards and the link to create
 * another record. The drawn ones run inside the menu test tools with the owner signed in, which
 * also record the visited addresses.
 */
import { expect, test } from "vitest";
import type { Address } from "../../../contracts/records/Address.ts";
import { drawMenu, OWNER } from "../../testing/navigationTestTools.tsx";
import { CreateAnotherMessage } from "./CreateAnotherMessage.tsx";
import { formatAddressLine } from "./formatAddressLine.ts";
import { MemberCard } from "./MemberCard.tsx";
import { MemberCardSmall } from "./MemberCardSmall.tsx";

// The keys are out of order and address2 is empty on purpose: the line follows its own fixed order
// and leaves no gap or double comma.
test.each<[Address | undefined, string]>([
  [
    { country: "Malaysia", address1: "12 Jalan Telawi", city: "Kuala Lumpur", address2: "" },
    "12 Jalan Telawi, Kuala Lumpur, Malaysia",
  ],
  [undefined, ""],
])("the address %j is written as %j", (address, line) => {
  expect(formatAddressLine(address)).toBe(line);
});

test("members are named by what is known of them, and lead to their page", async () => {
  const { getByRole, getByText } = await drawMenu(
    <>
      <MemberCard user={{ userId: "u7", userLastName: "Tan" }} />
      <MemberCard user={{ userFirstName: "Mei" }} disableLink />
      <MemberCardSmall />
    </>,
    OWNER,
  );
  await expect.element(getByRole("link", { name: "Tan" })).toHaveAttribute("href", "/team/details/u7");
  await expect.element(getByText("Mei")).toBeVisible();
  expect(getByRole("link", { name: "Mei" }).query()).toBeNull();
  // The small card got no user, so it falls back to an empty one, and both the name and the id in
  // the link become "-".
  await expect.element(getByRole("link", { name: "-" })).toHaveAttribute("href", "/team/details/-");
});

test("only what was new leads on to another one", async () => {
  const message = (href?: string) => <CreateAnotherMessage message="Saved." createAnotherHref={href} />;
  const { container } = await drawMenu(message(), OWNER);
  // The exact text also shows that no trailing space is left when there is no link.
  expect(container.textContent).toBe("Saved.");
  const { getByRole, visits } = await drawMenu(message("/catalogues/vouchers/create"), OWNER);
  await getByRole("link", { name: "Add Another?" }).click();
  await expect.poll(() => visits).toEqual(["/catalogues/vouchers/create"]);
});
