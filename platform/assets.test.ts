/*
 * Checks how files are uploaded, confirmed, listed, deleted and downloaded, and who may do so.
 * Calls with a role go through typed clients, while uploads and downloads by address go through
 * `send` as bare requests without one. All tests share one platform and one clock, so what a test
 * leaves in the store and how far it moves the time carry over to the next. Some records are
 * written straight to the store, where a test needs a state to start from.
 */
import { afterAll, expect, test } from "vitest";
import type { SmartFormResponse } from "../contracts/records/SmartForm.ts";
import type { AssetListRequest, AssetUpload } from "../contracts/services/AssetCalls.ts";
import type { BusinessService } from "../contracts/services/BusinessService.ts";
import type { ReportsService } from "../contracts/services/ReportsService.ts";
import { addAsset, storeFile } from "./assets.ts";
import { createPlatform } from "./createPlatform.ts";
import { openClient } from "./openClient.ts";
import type { DemoRole } from "./seed/DEMO_ACCOUNTS.ts";
import { shelfOf } from "./shelfOf.ts";

/**
 * Months count from zero, so this is 15 July 2026, 07:00 UTC, divided down to the Unix seconds
 * that the platform works in.
 */
const clock = { time: Date.UTC(2026, 6, 15, 7) / 1000 };
/**
 * Reads `clock.time` at each call, so a test moves the platform's time by changing that field.
 */
const platform = createPlatform({ now: () => clock.time });
afterAll(() => platform.close());

const params = { path: { businessId: "seri-melati" } };
/**
 * `handle` may also give undefined or a lost connection; both become undefined here, which fails
 * the expectations below.
 */
const send = async (address = "", options?: RequestInit) => {
  const answer = await platform.handle(new Request(address, options));
  return answer instanceof Response ? { status: answer.status, text: await answer.text() } : undefined;
};
const upload = (address: string | undefined, body: string) => send(address, { method: "PUT", body });

test("a file is taken once from whoever got its address, and read by everybody unless it is the platform's", async () => {
  const business = openClient<BusinessService>(platform, "business", "owner");
  const body: AssetUpload = { fileType: "text/plain", fileExtension: "txt", filePurpose: "NoteImage" };
  const { data: { presignedUrl, publicUrl, assetId = "" } = {} } = await business.POST(
    "/business/{businessId}/assets",
    { params, body },
  );
  // The address for reading takes no upload, even before there is a file.
  expect(await upload(publicUrl, "smuggled")).toMatchObject({ status: 403 });
  expect(await upload(presignedUrl, "a note")).toMatchObject({ status: 200 });
  // `fields` is spread last and so replaces the default size: `{ sizeBytes: 0 }` sends 0, not 6.
  const confirm = (role: DemoRole, fields: object) =>
    openClient<BusinessService>(platform, "business", role).POST(
      "/business/{businessId}/assets/{assetId}/confirm",
      { params: { path: { ...params.path, assetId } }, body: { sizeBytes: 6, ...fields } },
    );
  // Names another business, file and type. The call succeeds, but the list below must still show
  // the file's own id and `text/plain`.
  const smuggled = { businessId: "orvella", assetId: "other", fileType: "text/html" };
  expect((await confirm("owner", smuggled)).response.status).toBe(204);
  // A file without a size is in no list.
  expect((await confirm("closer", { sizeBytes: 0 })).response.status).toBe(409);
  const { data } = await business.POST("/business/{businessId}/assets/list", { params, body: {} });
  // "a note" is six bytes long, which is the size confirmed above.
  const kept = { assetId, sizeBytes: 6, mimeType: "text/plain" };
  expect(data?.assets).toContainEqual(expect.objectContaining(kept));
  // The second upload to the same address is refused, and the next line reads the first content
  // again.
  expect(await upload(presignedUrl, "changed")).toMatchObject({ status: 403 });
  expect(await send(publicUrl)).toEqual({ status: 200, text: "a note" });

  // Such as the customers of another system that are to be imported.
  const tools = { ...platform, origin: "http://localhost" };
  // Added without a `filePurpose`: the upload is taken, but the public address answers 404.
  const own = addAsset(tools, "seri-melati", { fileType: "text/csv", fileExtension: "csv" });
  expect(await upload(own.presignedUrl, "Mei,+60123")).toMatchObject({ status: 200 });
  expect(await send(own.publicUrl)).toMatchObject({ status: 404 });
  clock.time += 15 * 60 + 1;
  expect(await upload(own.presignedUrl, "Somebody else")).toMatchObject({ status: 403 });
});

test("files are listed for whoever may see them, and deleted by whoever may look after them", async () => {
  const as = (role: DemoRole) => openClient<BusinessService>(platform, "business", role);
  const list = async (role: DemoRole, body: AssetListRequest = {}) =>
    (await as(role).POST("/business/{businessId}/assets/list", { params, body })).response.status;
  // The calls are awaited one after the other, so the statuses stand in the order of the roles.
  expect([await list("owner"), await list("closer"), await list("stylist")]).toEqual([200, 403, 403]);
  // Naming a customer opens the list to the stylist, but not to the closer.
  const ofCustomer = { customerId: "customer-1" };
  expect([await list("stylist", ofCustomer), await list("closer", ofCustomer)]).toEqual([200, 403]);

  const { store } = platform;
  const at = clock.time;
  const file = { businessId: "seri-melati", content: "Paid", at, fileType: "text/plain" };
  // The id used for deleting is the name without its extension: `receipt.txt` becomes `receipt`.
  storeFile(store, { ...file, name: "receipt.txt", filePurpose: "ExpenseReceipt" });
  storeFile(store, { ...file, name: "note.txt", filePurpose: "NoteImage", ...ofCustomer });
  const remove = async (role: DemoRole, assetId: string) => {
    const path = { ...params.path, assetId };
    const { response } = await as(role).DELETE("/business/{businessId}/assets/{assetId}", {
      params: { path },
    });
    return response.status;
  };
  // The role that is refused goes first: the 204 after it shows that the refusal left the file in
  // place. The cashier may not delete the receipt of an expense, but may delete a customer's note.
  expect([await remove("cashier", "receipt"), await remove("owner", "receipt")]).toEqual([403, 204]);
  expect([await remove("stylist", "note"), await remove("cashier", "note")]).toEqual([403, 204]);
});

test("a file that a record shows is not deleted, and the refusal says where it is", async () => {
  const business = openClient<BusinessService>(platform, "business", "owner");
  const { store } = platform;
  // Gives the message of a refusal, or else the status, so one helper serves both outcomes.
  const remove = async (assetId: string) => {
    const path = { ...params.path, assetId };
    const answer = await business.DELETE("/business/{businessId}/assets/{assetId}", { params: { path } });
    return answer.error?.message ?? answer.response.status;
  };
  expect(await remove("treatment-consent")).toMatch(/^This file is in use: .*\bforms\b/);
  expect(await remove("website-carousel-1")).toMatch("This file is in use: website and settings.");

  const file = { businessId: "seri-melati", content: "", at: clock.time, fileType: "image/png" };
  // The key that `storeFile` returns is what ties the template below to the file.
  const s3Key = storeFile(store, { ...file, name: "former-consent.pdf", filePurpose: "SmartFormTemplate" });
  const templates = shelfOf(store, "formTemplates");
  templates.put("seri-melati", "former#v1", { businessId: "seri-melati", templateId: "former", s3Key });
  // The signed form holds no key itself; it leads to the file through `templateId`.
  const signed = { templateId: "former", responseId: "r" } as SmartFormResponse;
  shelfOf(store, "formResponses").put("seri-melati", "r", signed);
  expect(await remove("former-consent")).toMatch("This file is in use: forms.");
  // With the signed form gone, the template record that is still there does not keep the file.
  shelfOf(store, "formResponses").remove("seri-melati", "r");
  expect(await remove("former-consent")).toBe(204);

  // A whole URL this time, not a bare key, and it has to be recognised as a use of the file too.
  const imageUrl = `http://localhost${storeFile(store, { ...file, name: "shop.png", filePurpose: "BranchImage" })}`;
  const branches = shelfOf(store, "branches");
  const branch = { branchId: "muar", name: "Muar" };
  branches.put("seri-melati", "muar", { ...branch, imageUrl });
  expect(await remove("shop")).toMatch("This file is in use: branches.");
  // `put` replaces the whole record, so the branch no longer has an `imageUrl`.
  branches.put("seri-melati", "muar", branch);
  // What a customer's record was once keeps no file.
  const [customer] = shelfOf(store, "customers").list("seri-melati", { limit: 1 });
  // The address now stands only among the old values of a change, and the deletion below goes
  // through.
  const history = [{ version: 2, changes: [{ old: imageUrl }] }];
  store.shelf("customers").put("seri-melati", customer?.customerId ?? "", { ...customer, history });
  expect(await remove("shop")).toBe(204);
});

test("the link to a report runs out after a quarter of an hour", async () => {
  const { data } = await openClient<ReportsService>(platform, "reports", "owner").POST(
    "/business/{businessId}/reports/sales/export",
    { params, body: { fromDateTime: clock.time - 86_400, toDateTime: clock.time } },
  );
  // Exactly 900 seconds after the export the link still works; at 901 it answers 404.
  clock.time += 15 * 60;
  expect(await send(data?.downloadUrl)).toMatchObject({ status: 200 });
  clock.time += 1;
  expect(await send(data?.downloadUrl)).toMatchObject({ status: 404 });
});
