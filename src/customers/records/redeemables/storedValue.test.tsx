import i18next from "i18next";
import { beforeEach, expect, test, vi } from "vitest";
import type { CataloguePackage } from "../../../../contracts/records/CataloguePackage.ts";
import { QUERY_KEYS } from "../../../core/cache/QUERY_KEYS.ts";
import { OutcomeUnknown } from "../../../core/services/lostAnswers.ts";
import type { ToastItem } from "../../../core/toasts/ToastItem.ts";
import { addCustomer, readCustomer } from "../../../testing/customerTestTools.ts";
import { readInBusiness } from "../../../testing/readInBusiness.tsx";
import { clearDevice, SALON, signIn } from "../../../testing/sessionTestTools.tsx";
import { watchCalls } from "../../../testing/watchCalls.ts";
import { GrantFailure } from "./GrantFailure.ts";
import type { CreditLine } from "./listCreditGrants.ts";
import { setCustomerRedeemableCredit } from "./redeemableCalls.ts";
import { useCustomerRedeemablesCredits } from "./useCustomerRedeemablesCredits.ts";
import { useCustomerRedeemablesVouchers } from "./useCustomerRedeemablesVouchers.ts";

beforeEach(async () => {
  await clearDevice();
  await signIn("aisyah");
});

async function openStoredValue() {
  const { customerId } = await addCustomer();
  const onAddNotifications = vi.fn<(toast: ToastItem) => void>();
  const owner = { businessId: SALON, customerId, onAddNotifications };
  const page = await readInBusiness(
    () => ({
      credits: useCustomerRedeemablesCredits(owner),
      vouchers: useCustomerRedeemablesVouchers(owner),
    }),
    { businessId: SALON, userId: "aisyah" },
  );
  const place = { businessId: SALON, customerId };
  const queryKey = QUERY_KEYS.customers.byId(customerId, SALON);
  page.queryClient.setQueryData(queryKey, await readCustomer(customerId));
  return { page, place, queryKey, onAddNotifications, read: () => readCustomer(customerId) };
}

test("a sum counts from what the customer has at that moment", async () => {
  i18next.addResourceBundle("en", "translation", { FieldUpdated: "{{field}} updated", Balance: "Balance" });
  const { page, place, queryKey, onAddNotifications, read } = await openStoredValue();
  await page.current.credits.updateBalance(() => -50);
  expect(page.queryClient.getQueryData(queryKey)).toMatchObject({ balance: -50 });
  expect(onAddNotifications.mock.lastCall?.[0]).toMatchObject({ color: "success", title: "Balance updated" });

  // A sale at the till, while the editor is open.
  const customer = { customerId: place.customerId, balance: -80 };
  await setCustomerRedeemableCredit({ ...place, action: "set-balance", customer });
  const payBack = () => page.current.credits.updateBalance((current) => current + 20);
  await payBack();
  expect((await read()).balance).toBe(-60);

  const { expectTrouble } = watchCalls({ method: "POST", address: "/credit", trouble: "lose the answer" });
  await payBack();
  expect((await read()).balance).toBe(-40);
  expectTrouble({ method: "POST", address: "/credit", trouble: "stay away" });
  await expect(payBack()).rejects.toThrow("Failed to fetch");
  expect((await read()).balance).toBe(-40);

  // The answer is lost, and the next sale hides what became of the sum.
  const realFetch = window.fetch;
  const sell = () => setCustomerRedeemableCredit({ ...place, action: "set-balance", customer });
  vi.stubGlobal("fetch", async (request: Request) => {
    if (request.method === "GET") return realFetch(request);
    vi.stubGlobal("fetch", realFetch);
    try {
      return await realFetch(request);
    } finally {
      await sell();
    }
  });
  expectTrouble({ method: "POST", address: "/credit", trouble: "lose the answer" });
  await expect(payBack()).rejects.toBeInstanceOf(OutcomeUnknown);
});

test("a read that began before a write does not bring the old balance back", async () => {
  const { page, queryKey, read } = await openStoredValue();
  const old = await read();
  const late = Promise.withResolvers<typeof old>();
  const reading = page.queryClient.prefetchQuery({ queryKey, queryFn: () => late.promise, staleTime: 0 });
  await page.current.credits.updateBalance(() => -50);
  late.resolve(old);
  await reading;
  expect(page.queryClient.getQueryData(queryKey)).toMatchObject({ balance: -50 });
});

test("a grant that stops halfway goes on with the rest, and gives nothing twice", async () => {
  const { page, read } = await openStoredValue();
  const facials: CataloguePackage = { packageId: "p1", items: [{ type: "Service", id: "s1", count: 5 }] };
  const getPackageById = () => facials;
  const items: CreditLine[] = [
    { type: "Package", itemId: "p1", itemName: "Facials", quantity: 3 },
    { type: "Service", itemId: "s1", quantity: 2 },
  ];
  const { expectTrouble } = watchCalls({ method: "POST", address: "/credit", trouble: "refuse" });
  const grant = (lines: readonly CreditLine[]) =>
    page.current.credits.createRedeemables({ form: { items: [...lines] }, getPackageById });
  const refused = await grant(items).catch((failure: unknown) => failure);
  expect(refused).toMatchObject({ message: "Not today", granted: [], rest: [{ quantity: 3 }, items[1]] });

  // The first package arrives, but nobody can find that out.
  expectTrouble(
    { method: "POST", address: "/credit", trouble: "lose the answer" },
    { method: "GET", address: "/customers/", trouble: "refuse" },
  );
  const unknown = await grant((refused as GrantFailure<unknown, CreditLine>).rest).catch(
    (failure: unknown) => failure,
  );
  expect(unknown).toBeInstanceOf(GrantFailure);
  await grant((unknown as GrantFailure<unknown, CreditLine>).rest);
  const { credits = [] } = await read();
  expect(credits.map(({ packageName, items: held }) => [packageName, held?.[0]?.count])).toEqual([
    ["Facials", 5],
    ["Facials", 5],
    ["Facials", 5],
    [undefined, 2],
  ]);
});

test("loose items and vouchers whose answer is lost are there once", async () => {
  const { page, queryKey, read } = await openStoredValue();
  const item: CreditLine = { type: "Product", itemId: "shampoo", itemName: "Shampoo", quantity: 1 };
  const grant = () =>
    page.current.credits.createRedeemables({ form: { items: [item] }, getPackageById: () => null });
  await grant();
  watchCalls(
    { method: "POST", address: "/credit", trouble: "lose the answer" },
    { method: "POST", address: "/voucher", trouble: "lose the answer" },
  );
  await grant();
  const voucher = { voucherId: "v1", name: "Treat", type: "third-party" as const };
  const form = {
    items: [
      { voucher, quantity: 1 },
      { voucher, quantity: 2 },
    ],
  };
  const granted = await page.current.vouchers.createRedeemables({ form });
  expect(granted.map(({ count }) => count)).toEqual([1, 2]);
  const customer = await read();
  expect(customer.credits).toMatchObject([{ customerCreditId: "DEFAULT", items: [{ count: 2 }] }]);
  expect(customer.vouchers).toEqual(granted);
  expect(page.queryClient.getQueryData(queryKey)).toMatchObject({ vouchers: granted });

  await page.current.vouchers.deleteVoucher(
    granted[0] ?? { customerVoucherId: "", voucher, count: 0, ori_count: 0 },
  );
  expect((await read()).vouchers).toEqual([granted[1]]);
});
