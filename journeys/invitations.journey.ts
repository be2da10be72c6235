// Into the business of a team, by the link or the code of an invitation.
import type { Page } from "playwright";
import { describe } from "vitest";
import { inviteMember } from "../platform/onboarding/inviteMember.ts";
import { openBusiness } from "../platform/onboarding/openBusiness.ts";
import type { Platform } from "../platform/Platform.ts";
import { choosePassword, PASSWORD, press, readCode, typeCode } from "./accountSteps.ts";
import { expect, journey } from "./journey.ts";

const INVITED = "dharshini@orvella.example";
const menu = (page: Page) => page.getByRole("navigation", { name: "Menu" });
/**
 * Takes the first message to the invited address. The demo has sent it already, so no journey
 * needs to invite her.
 */
const readLink = ({ outbox }: Platform) => outbox.list(INVITED)[0]?.link ?? "";

journey(
  "an invited colleague joins the branch, and the link leads nobody in twice",
  async ({ page, dashboard }) => {
    const link = readLink(dashboard.platform);
    await page.goto(link);
    await expect(page.getByRole("heading", { level: 1 })).toHaveText("Hi, Dharshini");
    // The address comes from the invitation and cannot be changed in the form.
    await expect(page.getByLabel("Email")).toBeDisabled();
    await choosePassword(page);
    await press(page, "Sign up");
    await expect(page).toHaveURL("/auth/join/confirm");
    // As phones do while the person reads the e-mail. The password is gone with it.
    await page.reload();
    // The code is asked for after the reload, so the page must still know whose account is being
    // confirmed.
    await typeCode(page, await readCode(page, INVITED));
    await press(page, "Verify");
    await expect(page).toHaveURL("/auth/sign-in");
    // Since the password did not survive the reload, the page cannot sign her in by itself, and
    // she types it again.
    await page.getByLabel("Password", { exact: true }).fill(PASSWORD);
    await press(page, "Login");
    await expect(page).toHaveURL("/home");
    await expect(page.getByRole("button", { name: "Bangsar" })).toBeVisible();
    await expect(menu(page).getByRole("link", { name: "Customers" })).toBeVisible();
    // Checked after another entry of the menu is visible, since a menu that is not drawn yet would
    // hide this one too.
    await expect(menu(page).getByRole("link", { name: "Team" })).toBeHidden();

    // Clearing the storage makes the device forget her session. The used link then opens the form
    // as for a stranger, and signing up is answered with a hint to log in.
    await page.evaluate(() => localStorage.clear());
    await page.goto(link);
    await choosePassword(page);
    await press(page, "Sign up");
    await page.getByRole("alert").getByRole("link", { name: "login" }).click();
    await expect(page).toHaveURL("/auth/sign-in");
  },
);

journey("a link changed to another e-mail leads into no business", async ({ page, dashboard }) => {
  // The address of the dashboard serves as the base, so the link is complete even if the message
  // holds a path alone.
  const link = new URL(readLink(dashboard.platform), dashboard.address);
  // The invitation travels in the link as JSON in Base64. It is opened, given another e-mail and
  // packed again, while its code and the rest stay as they were.
  const invitation = JSON.parse(atob(link.searchParams.get("data") ?? ""));
  const email = "stranger@salon.example";
  link.searchParams.set("data", btoa(JSON.stringify({ ...invitation, email })));
  await page.goto(link.href);
  await choosePassword(page);
  await press(page, "Sign up");
  await expect(page).toHaveURL("/auth/join/confirm");
  // The code was sent to the new address, so the address itself can be confirmed. It is the
  // invitation that is refused afterwards.
  await typeCode(page, await readCode(page, email));
  await press(page, "Verify");
  await expect(page.getByText("Invalid or expired invitation code").first()).toBeVisible();
  await press(page, "Back");
  await page.getByLabel("Email").fill(email);
  await page.getByLabel("Password", { exact: true }).fill(PASSWORD);
  await press(page, "Login");
  // The account exists and can sign in, but it belongs to no business and is offered the way to
  // join one.
  await expect(page.getByRole("button", { name: "Join existing business" })).toBeVisible();
});

journey(
  "an owner is asked before an invitation takes the salon that she has set up",
  async ({ page, dashboard }) => {
    const { store, identity, outbox } = dashboard.platform;
    const email = "meilim@salon.example";
    // The business comes first, because opening it gives the attributes that tie the account to
    // it. An account made without them would have no salon to lose.
    const attributes = openBusiness(store, { username: "", attributes: { email, given_name: "Mei" } });
    identity.ensureAccount({ email, password: PASSWORD, attributes });
    // Puts a campaign into her salon, so that joining the other business would delete something of
    // hers.
    store.shelf("campaigns").put(attributes["custom:businessId"] ?? "", "raya", { name: "Raya" });
    const invited = {
      businessId: "seri-melati",
      userId: "mei",
      userEmail: email,
      orgAccessLevel: "admin",
    } as const;
    // The clock is handed over as a function that gives whole seconds. The link can be read from
    // the outbox once this call has returned.
    inviteMember({ store, outbox, now: () => Math.floor(Date.now() / 1000) }, invited);
    const link = outbox.list(email)[0]?.link ?? "";

    await page.goto(link);
    // She has an account already, so she goes from the sign-up form to the login and still arrives
    // at the question about the invitation.
    await press(page, "back to login");
    await page.getByLabel("Password", { exact: true }).fill(PASSWORD);
    await press(page, "Login");
    await expect(page.getByRole("alert")).toContainText("deleted for good");
    // Refusing leaves both things intact: she is back in her own salon, and the same link can be
    // opened again to accept.
    await press(page, "No, keep my business");
    await expect(page.getByRole("button", { name: "Mei" }).first()).toBeVisible();
    await page.goto(link);
    await press(page, "Delete it and join");
    await expect(page.getByRole("button", { name: "Bangsar" })).toBeVisible();
  },
);

describe("where a colleague is signed in", () => {
  journey.override("visit", { as: "receptionist" });

  journey(
    "an invitation says so, and leads on to its form once she is logged out",
    async ({ page, dashboard }) => {
      await page.goto(readLink(dashboard.platform));
      // The message must name both people, the one invited and the one signed in, so that it is
      // clear who has to log out.
      await expect(page.getByRole("alert")).toContainText(
        `for ${INVITED}, but jiahui@orvella.example is signed in`,
      );
      await press(page, "Log out");
      // The invitation outlasts the log-out, and its form is open with the address filled in.
      await expect(page.getByLabel("Email")).toHaveValue(INVITED);
      await expect(page.getByRole("button", { name: "Sign up" })).toBeVisible();
    },
  );
});

describe("somebody without a business", () => {
  journey.override("visit", { as: "newcomer" });

  const email = "newcomer@orvella.example";

  // Sends the invitation to the outbox and returns its record. One journey takes the link from the
  // message, the other the code from the record.
  function invite({ store, outbox }: Platform) {
    const now = () => Math.floor(Date.now() / 1000);
    const member = { businessId: "seri-melati", userId: "melissa", userEmail: email };
    return inviteMember({ store, outbox, now }, { ...member, orgAccessLevel: "admin" });
  }

  journey("joins at once by the link", async ({ page, dashboard }) => {
    await page.goto("/home");
    await expect(page.getByText("Join existing business")).toBeVisible();
    // Invited after the home page has been shown without a business. What the page has learnt by
    // then is out of date, and the link has to lead in nevertheless.
    invite(dashboard.platform);
    await page.goto(dashboard.platform.outbox.list(email)[0]?.link ?? "");
    await expect(page.getByRole("button", { name: "Bangsar" })).toBeVisible();
  });

  journey("joins a team with its code, and finds its business at once", async ({ page, dashboard }) => {
    const { invitationCode = "" } = invite(dashboard.platform);
    await page.goto("/home");
    await page.getByText("Join existing business").click();
    // Five characters are one too few, so the button must stay disabled. It is named exactly,
    // since other names may contain "Join" as well.
    await typeCode(page, "ABC12");
    await expect(page.getByRole("button", { name: "Join", exact: true })).toBeDisabled();
    // Goes on typing where the focus is and completes the sixth character. The code is whole now
    // but belongs to no invitation.
    await page.keyboard.type("3");
    await press(page, "Join");
    await expect(page.getByRole("alert")).toContainText("Invalid or expired invitation code");
    // The right code is typed over the refused one without reopening the form.
    await typeCode(page, invitationCode);
    await press(page, "Join");
    // Nothing is reloaded here. The menu and the branch have to appear from the joining alone.
    await expect(menu(page).getByRole("link", { name: "Team" })).toBeVisible();
    await expect(page.getByRole("button", { name: "Bangsar" })).toBeVisible();
  });
});
