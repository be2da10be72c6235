// Gives the platform its businesses, and lets the demo business live on until now whenever it starts.
import type { Member } from "../../contracts/records/Member.ts";
import { refreshEveryLastBooking } from "../customers/lastBooking.ts";
import type { IdentityProvider } from "../identity/createIdentityProvider.ts";
import { sendInvitation } from "../onboarding/inviteMember.ts";
import type { Outbox } from "../outbox.ts";
import type { RecordStore } from "../RecordStore.ts";
import { ALL_AREA_SEEDS } from "./areas/ALL_AREA_SEEDS.ts";
import type { AreaSeeds, Seed } from "./areas/AreaSeeds.ts";
import { BUSY_OWNER, seedBusyBusiness, seedBusyMonth } from "./busy/seedBusyBusiness.ts";
import { BUSY_ACCOUNT, DEMO_ACCOUNTS } from "./DEMO_ACCOUNTS.ts";
import { seedCustomerBook } from "./demo/customers/seedCustomerBook.ts";
import { DEMO_BUSINESS, DEMO_BUSINESS_ID } from "./demo/DEMO_BUSINESS.ts";
import { DEMO_MEMBERS } from "./demo/DEMO_MEMBERS.ts";
import { growActivity } from "./demo/growActivity.ts";
import { seedDemoBusiness } from "./demo/seedDemoBusiness.ts";
import { tellMembers } from "./demo/tellMembers.ts";
import { dateOf, dayOf } from "./localTime.ts";
import { seedNews } from "./news/seedNews.ts";
import { STAFF_MEMBER, seedMaker } from "./seedMaker.ts";

interface SeedTools {
  store: RecordStore;
  identity: IdentityProvider;
  outbox: Outbox;
  now: () => number;
  withBusyBusiness: boolean;
  unreadNews: number;
}

export function seedBusinesses(tools: SeedTools): void {
  const { store, identity, outbox, now, withBusyBusiness, unreadNews } = tools;
  // Read once, so that the seeds and their marks share one time even if the clock moves on
  // meanwhile.
  const present = now();
  const done = store.shelf<{ doneAt: number }>("seeds");
  /** What a person changes or deletes afterwards stays that way. */
  function once(name: string, seed: Seed): void {
    // The mark is written after the seed has run, so a seed that throws leaves none. The name is
    // the key: renaming a seed makes it run again on a store that already has its records.
    if (done.get("", name) !== undefined) return;
    seed(store, present);
    done.put("", name, { doneAt: present });
  }
  function seedAreas(business: keyof AreaSeeds): void {
    for (const area of ALL_AREA_SEEDS) {
      // The business is part of the name, so seeds called the same in both businesses keep
      // separate marks.
      for (const [name, seed] of Object.entries(area[business] ?? {})) once(`${business} ${name}`, seed);
    }
  }

  store.together(() => {
    once("maker", seedMaker);
    once("demo business", seedDemoBusiness);
    once("demo invitations", () => {
      for (const member of DEMO_MEMBERS) {
        if (member.state === "invited") sendInvitation(outbox, member, DEMO_BUSINESS.name);
      }
    });
    // Undefined at the first start. Later it tells growActivity how far the records already reach.
    const livedUntil = done.get("", "demo activity")?.doneAt;
    growActivity(store, present, livedUntil);
    // Not done through `once`, since activity grows at each start. The larger time is kept: after
    // living until 100, a start at 80 leaves 100, so the days between are not taken as missed
    // later.
    done.put("", "demo activity", { doneAt: Math.max(present, livedUntil ?? 0) });
    once("demo customers", seedCustomerBook);
    seedAreas("demo");
    // Runs at each start, and after the activity and the area seeds, so that it sees the bookings
    // they may have added.
    refreshEveryLastBooking(store, DEMO_BUSINESS_ID);
    once("demo notifications", tellMembers);
    once("demo news", () => seedNews(store, DEMO_BUSINESS_ID, present, unreadNews));
    for (const account of DEMO_ACCOUNTS) {
      once(account.email, () => addAccount(identity, account, [...DEMO_MEMBERS, STAFF_MEMBER]));
    }
    if (withBusyBusiness) {
      once("busy business", seedBusyBusiness);
      // The month is part of the name, as in "busy 2026-03", so the first start in a new month
      // seeds that month and later ones skip it.
      once(`busy ${dateOf(dayOf(present)).slice(0, 7)}`, seedBusyMonth);
      seedAreas("busy");
      once(BUSY_ACCOUNT.email, () => addAccount(identity, BUSY_ACCOUNT, [BUSY_OWNER]));
    }
  });
}

/** An account whose member record is not there belongs to nobody's business yet. */
function addAccount(
  identity: IdentityProvider,
  { email, password }: { email: string; password: string },
  members: Member[],
): void {
  // The address must match exactly, including its case. Without a match the account gets the
  // stand-by name and phone number, and no business or user id.
  const member = members.find(({ userEmail }) => userEmail === email);
  identity.ensureAccount({
    email,
    password,
    attributes: {
      given_name: member?.userFirstName ?? "Melissa",
      family_name: member?.userLastName ?? "Gimbang",
      phone_number: member?.userPhoneNo ?? "+60120001100",
      ...(member ? { "custom:businessId": member.businessId, "custom:userId": member.userId } : {}),
    },
  });
}
