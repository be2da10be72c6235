/*
 * Runs whole imports against a real platform with its records in a temporary folder, mostly
 * through the same calls as the page: upload, validate, start and then status until the job has
 * ended. The tests share one platform and one business, so what one of them stores is still there
 * for the next, and counts are therefore compared with what was there before. Where a test needs
 * something that happened between two imports, it writes to the shelves directly. Some tables at
 * the end check how single phone numbers and prices are read.
 */
import { mkdtempSync, rmSync } from "node:fs";
import { tmpdir } from "node:os";
import { join } from "node:path";
import { afterAll, expect, test, vi } from "vitest";
import type { AccountService } from "../../contracts/services/AccountService.ts";
import { auditOf } from "../audit/auditLog.ts";
import { createPlatform } from "../createPlatform.ts";
import { readPhoneNumber } from "../customers/uploadCustomers.ts";
import { openClient } from "../openClient.ts";
import type { DemoRole } from "../seed/DEMO_ACCOUNTS.ts";
import { shelfOf } from "../shelfOf.ts";
import { readPrice } from "./readValues.ts";

const folder = mkdtempSync(join(tmpdir(), "imports-"));
const file = join(folder, "records");
/**
 * Not a constant, because one test closes the platform and opens another on the same file.
 */
let platform = createPlatform({ file });
// Closes whichever platform is current by then, and only afterwards removes the folder that holds
// its records.
afterAll(() => {
  platform.close();
  rmSync(folder, { recursive: true });
});

const businessId = "seri-melati";
const path = { businessId };
const as = (role: DemoRole) => openClient<AccountService>(platform, "account", role);

/**
 * Asks for a place to upload to and puts the content there, as a browser would. The PUT goes
 * straight into platform.handle, so no network is involved. The result has all that validate and
 * start need.
 */
async function upload(content: string | Uint8Array<ArrayBuffer>, competitor: string, dataType: string) {
  const body = { fileName: "records.csv", competitor, dataType };
  const { data } = await as("owner").POST("/b/{businessId}/migration/upload-url", { params: { path }, body });
  const { presignedUrl = "", s3Key = "" } = data ?? {};
  const stored = await platform.handle(new Request(presignedUrl, { method: "PUT", body: content }));
  expect(stored).toMatchObject({ ok: true });
  return { s3Key, dataType, competitor, fileName: "records.csv" };
}

async function validate({ competitor, s3Key, dataType }: Awaited<ReturnType<typeof upload>>) {
  const body = { competitor, s3Key, dataType };
  const { data } = await as("owner").POST("/b/{businessId}/migration/validate", { params: { path }, body });
  return data;
}

/**
 * The competitor belongs to the whole request and the rest to the file, hence the split. A call
 * that fails gives "" as the jobId.
 */
async function start({ competitor, ...file }: Awaited<ReturnType<typeof upload>>, branchId?: string) {
  const body = { competitor, branchId, files: [file] };
  const { data } = await as("owner").POST("/b/{businessId}/migration/start", { params: { path }, body });
  return data?.jobId ?? "";
}

async function finish(jobId: string) {
  const params = { path: { businessId, jobId } };
  // While the job is still processing the expectation throws, and that is what makes waitFor ask
  // again, for up to ten seconds.
  return vi.waitFor(async () => {
    const { data } = await as("owner").GET("/b/{businessId}/migration/{jobId}/status", { params });
    expect(data?.status).not.toBe("processing");
    return data;
  }, 10_000);
}

test("a long file is checked without a trace, then imported once, and leaves one entry", async () => {
  const customers = shelfOf(platform.store, "customers");
  const tags = () => shelfOf(platform.store, "tags").count(businessId);
  const before = { customers: customers.count(businessId), tags: tags() };
  // Every fourth row from the first lacks its name: 300 of 1200 are refused and 900 go in. They
  // all carry the same tag, which must be made only once.
  const rows = Array.from({ length: 1200 }, (_, row) => `${row % 4 ? `Guest ${row}` : ""},Newcomer`);
  const file = await upload(`name,tags\n${rows.join("\n")}\n`, "generic", "customers");
  const result = await validate(file);
  expect(result).toMatchObject({ totalRows: 1200, validRecords: 900, errors: [] });
  // Row numbers are those of the file, where the headings are row 1. The second nameless row has
  // index 4 in the array and so is row 6.
  expect(result?.skippedRows?.[1]).toEqual({ rowIndex: 6, reason: "The name is missing" });
  // Validating runs the import in full, so this shows that customers and tags were both taken
  // back.
  expect({ customers: customers.count(businessId), tags: tags() }).toEqual(before);

  const jobId = await start(file);
  // Started again while it may still be running, and once more below after it has ended: both
  // times the same job answers.
  expect(await start(file)).toBe(jobId);
  const counts = { recordsTotal: 1200, recordsSuccessful: 900, recordsSkipped: 300 };
  expect(await finish(jobId)).toMatchObject({ status: "completed", steps: [counts] });
  expect(await start(file)).toBe(jobId);
  await finish(jobId);
  expect({ customers: customers.count(businessId), tags: tags() }).toEqual({
    customers: before.customers + 900,
    tags: before.tags + 1,
  });
  // The 900 customers make a single entry in the audit log, and the one before it must not be a
  // second entry of the same import.
  const [entry, next] = auditOf(platform.store).list(businessId, { newestFirst: true, limit: 2 });
  expect(entry).toMatchObject({ userId: "aisyah", actionKey: "customer.bulk_create", newValue: 900 });
  expect(next?.newValue).not.toBe(900);
});

// The first row of each file is good, and the reasons belong to the rows from the third on, in
// their order. The last customer is good again: the refused rows above it had the same phone
// number and must not have taken it.
test.each<[string, competitor: string, dataType: string, file: string, reasons: string[]]>([
  [
    "customers",
    "ebteq",
    "customers",
    // The number of a row that is skipped stays free.
    `Full Name;Phone Number;Gender;Date of Birth
Ann;60120009001;Female;1990-02-28
Bo;call me;Male;
Cy;-;Unicorn;
Di;60120009002;male;1990-02
Di;60120009002;male;31/02/1990
Ann again;+60120009001;;-
Di;60120009002;male;28/2/1990
`,
    ["call me", "Unicorn", "birthday", "31/02/1990", "6012"],
  ],
  [
    "services",
    "generic",
    "services",
    `name,price,durationInMins,status
Wash,20,15,ACTIVE
Cut,a lot,15,
Curl,30,soon,
Colour,30,30,maybe
,30,30,
Bleach,30,1.5,
Perm,-30,30,`,
    ["a lot", "soon", "maybe", "name", "1.5", "-30"],
  ],
  [
    "appointments",
    "fresha",
    "appointments",
    `Client,Service,Scheduled date,Duration (mins)
Melissa Petersen,Balayage,2024-02-29 10:00,30
Nobody,Balayage,2024-02-29 10:00,30
Melissa Petersen,Moon bath,2024-02-29 10:00,30
Melissa Petersen,Balayage,2023-02-29 10:00,30
Melissa Petersen,Balayage,29/02/2024,30
Melissa Petersen,Balayage,2024-02-29 10:00,-30`,
    ["Nobody", "Moon bath", "2023-02-29", "29/02/2024", "-30"],
  ],
])("rows of %s that cannot be read say why", async (_name, competitor, dataType, content, reasons) => {
  const result = await validate(await upload(content, competitor, dataType));
  expect(result).toMatchObject({ errors: [] });
  // Comparing the whole list also shows that no good row was skipped.
  expect(result?.skippedRows).toEqual(
    reasons.map((reason, place) => ({ rowIndex: place + 3, reason: expect.stringContaining(reason) })),
  );
});

/** "FIX" is a wrong value, and is put right before the second import. */
const CORRECTED: Record<string, { source: string; file: string; meanwhile: () => void }> = {
  services: {
    source: "generic",
    file: `name,reference,price,durationInMins,tags
Moon wash,S1,20,90,FIX
Moon wash,S1,25,90,
Moon wash,S1,20,30,
Moon curl,,a lot,30,
Moon cut,,FIX,30,`,
    // As the service's page writes it.
    meanwhile: () => change("services", "PT90M", { duration: "PT1H30M" }),
  },
  products: {
    source: "generic",
    file: `name,price,stk_totalAmount,description2
Moon oil,20,5,
Moon oil,20,5,Large
Moon soap,a lot,5,
Moon balm,FIX,5,`,
    // A sale lowers the stock, and the product must still be recognised.
    meanwhile: () => change("products", "Moon oil", { stk_totalAmount: 4 }),
  },
  packages: {
    source: "generic",
    file: "name,price\nMoon days,20\nMoon weeks,a lot\nMoon years,FIX",
    // The status is not part of what makes two packages the same.
    meanwhile: () => change("packages", "Moon days", { status: "inactive" }),
  },
  customers: {
    source: "generic",
    file: `name,email,balance
Siti,,50
Siti,,70
Siti,siti@example.com,50
Luna,,a lot
Mei,,FIX`,
    // Part of the balance has been spent since the first import, yet the row must not bring the
    // customer in anew.
    meanwhile: () => change("customers", "siti@example.com", { balance: 20 }),
  },
  appointments: {
    source: "fresha",
    file: `Appt. ref.,Client,Service,Scheduled date,Duration (mins),Status
R-12,Melissa Petersen,Balayage,2024-04-01 10:00,30,Completed
R-1,Melissa Petersen,Balayage,2024-04-01 10:00,30,Completed
,Melissa Petersen,Balayage,2024-04-01 11:00,30,Cancelled
,Melissa Petersen,Balayage,2024-04-01 11:00,30,Completed
R-1,Nobody,Balayage,2024-04-01 10:00,30,Completed
R-3,Melissa Petersen,Balayage,2024-04-01 10:00,FIX,Completed`,
    // The quotation marks are part of the search, so that "R-12" is not changed as well. The new
    // note has the reference in brackets, where it must still be found as a word.
    meanwhile: () => change("bookings", '"R-1"', { note: "She was late (R-1)." }),
  },
};

/**
 * Writes over stored records directly, in place of what the staff would do between two imports. It
 * fails if nothing was found, or the test would pass without having changed anything.
 */
function change(kind: string, mentions: string, fields: object) {
  const shelf = platform.store.shelf<object>(kind);
  const found = shelf.listPlaced(businessId, { mentions });
  expect(found).not.toEqual([]);
  for (const { key, record } of found) shelf.put(businessId, key.id, { ...record, ...fields });
}

test.each(Object.entries(CORRECTED))(
  "a corrected file of %s brings what was missing alone, and first names what is still wrong",
  async (dataType, { source, file, meanwhile }) => {
    // Counting the headings as row 1, this is the number of the last row but one, the one that
    // stays wrong in both files.
    const rowCount = file.split("\n").length - 1;
    const first = await upload(file.replaceAll("FIX", "soon"), source, dataType);
    // The first import goes into a branch and the second names none, so visits have to be
    // recognised across branches.
    await finish(await start(first, "gurney"));
    meanwhile();
    const second = await upload(file.replaceAll("FIX", "30"), source, dataType);
    const { skippedRows = [], validRecords } = (await validate(second)) ?? {};
    expect(validRecords).toBe(1);
    // Rows that are wrong come before those that are there already, whatever their place in the
    // file, so the first one is the one to correct.
    const [wrong, ...known] = skippedRows;
    expect(wrong).toMatchObject({ rowIndex: rowCount, reason: expect.not.stringContaining("already") });
    // All rows above the wrong one went in the first time, so they are reported without a gap from
    // row 2 on.
    expect(known.map(({ rowIndex }) => rowIndex)).toEqual(known.map((_row, place) => place + 2));
    expect(known.every(({ reason }) => reason.includes("is there already"))).toBe(true);
    expect(await finish(await start(second))).toMatchObject({ summary: { totalSuccessful: 1 } });
    // That of a row that was there.
    const tags = shelfOf(platform.store, "tags").list(businessId);
    // In the services file the corrected word also stands among the tags of a row that is there
    // already. That row is skipped, so its tag must not be made.
    expect(tags.filter(({ label }) => label === "30")).toEqual([]);
  },
);

test("whoever has the same reference and name is there already, and so is a visit that was moved", async () => {
  const customers = (rows: string) =>
    upload(`reference,name,phoneNumber,birthday,credit\n${rows}`, "generic", "customers");
  const visits = (rows: string) =>
    upload(`Appt. ref.,Client,Service,Scheduled date,Duration (mins)\n${rows}`, "fresha", "appointments");
  const known = `M-1,Aminah,,,200
M-2,Aminah,012-000 4001,,50
M-3,Ali,012-000 4002,01/02/1960,10`;
  await finish(await start(await customers(known)));
  // One customer has gained a phone number since and another has changed theirs; reference and
  // name must be enough to know them.
  change("customers", '"M-1"', { customerPhoneNo: "+60120004003" });
  change("customers", '"M-2"', { customerPhoneNo: "+60120004004" });
  // Of these five rows the first three are known. The fourth shares reference and name with the
  // third but has another phone number and birthday, so it is somebody else, and the fifth has a
  // new reference. That makes two.
  const family = await customers(`${known}\nM-3,Ali,012-000 4005,03/04/1990,10\nM-4,Aminah,,,200`);
  expect(await finish(await start(family))).toMatchObject({ summary: { totalSuccessful: 2 } });

  // A course has one reference, and is longer than what is stored at once.
  const day = (row: number) => new Date(Date.UTC(2031, 0, 1 + row)).toISOString().slice(0, 10);
  // All 501 visits share a reference and differ in their day. Visits of the same file must not
  // count as earlier ones, or the first to be stored would keep out the rest.
  const course = Array.from(
    { length: 501 },
    (_, row) => `V-1,Melissa Petersen,Balayage,${day(row)} 10:00,30`,
  );
  await finish(await start(await visits("V-2,Melissa Petersen,Balayage,2030-01-01 10:00,30")));
  const bookings = shelfOf(platform.store, "bookings");
  for (const visit of bookings.list(businessId, { mentions: '"V-2"' })) {
    expect(visit.customers).toMatchObject([{ birthdayMonthDay: expect.stringMatching(/^\d\d-\d\d$/) }]);
    // Filed an hour later, so a search at the time in the file no longer finds the visit and only
    // the reference in its note can.
    bookings.put(businessId, visit.bookingId, visit, Number(visit.startTime) + 3600);
  }
  const second = await visits(["V-2,Melissa Petersen,Balayage,2030-01-01 10:00,30", ...course].join("\n"));
  // Of 502 rows only the moved visit is known.
  expect(await validate(second)).toMatchObject({ validRecords: 501 });
  expect(await finish(await start(second))).toMatchObject({ summary: { totalSuccessful: 501 } });
});

test.each([
  ["60123456701.00", "+60123456701"],
  ["6591234567", "+6591234567"],
  ["8613812345678", "+8613812345678"],
  // A digit is missing, and that makes no foreign number.
  ["6012345670", "+606012345670"],
  ["012-345 6701", "+60123456701"],
])("the phone number %s is read as %s in Malaysia", (text, number) => {
  // Without a business to go by, numbers are read as Malaysian. A leading 0 gives way to +60, and
  // a number that is complete with a country code keeps it.
  expect(readPhoneNumber(text, undefined)).toBe(number);
});

// The headings mix languages, capitals and stray blanks. "Shoe size" and the nameless last column
// are not known either, but they are empty, so nothing is lost and no warning names them.
test("columns are found by the example's names and the page's titles in each language, and the others are named", async () => {
  const file = await upload(
    "Nama, phone number ,积分,Credit,points,Shoe size,\nAnn of Ipoh,012-000 3001,30,20,30,,\n",
    "generic",
    "customers",
  );
  expect(await validate(file)).toMatchObject({
    validRecords: 1,
    warnings: ["These columns will be left out: points"],
  });
  await finish(await start(file));
  const stored = shelfOf(platform.store, "customers")
    .list(businessId)
    .find(({ customerName }) => customerName === "Ann of Ipoh");
  expect(stored).toMatchObject({ customerPhoneNo: "+60120003001", rewardPts: 30, credit: 20 });
});

// No warnings means that each column with something in it was recognised by its Chinese title.
test("a customer list that was exported in Chinese can be imported", async () => {
  const file = await upload("姓名,编号,电话号码,余额\n陈静,C9,012-000 3002,5\n", "generic", "customers");
  expect(await validate(file)).toMatchObject({ validRecords: 1, warnings: [], errors: [] });
});

// Whether a dot marks thousands depends on the currency: "150.000" is 150000 in rupiah and 150 in
// ringgit. With a single digit after the dot it is a decimal even in rupiah, and the currency may
// be written in capitals or not.
test.each([
  ["150.000", "idr", 150_000],
  ["1,500,000", "VND", 1_500_000],
  ["88.5", "idr", 88.5],
  ["150.000", "myr", 150],
])("the price %s in %s is %s", (text, currency, price) => {
  expect(readPrice(text, currency)).toBe(price);
});

test("what customers hold in rupiah is imported with its thousands", async () => {
  const businesses = shelfOf(platform.store, "businesses");
  const business = businesses.get(businessId, businessId);
  // The business is shared by all tests, so its currency is changed for this import only and put
  // back once the job has ended.
  if (business) businesses.put(businessId, businessId, { ...business, currency: "idr" });
  await finish(
    await start(await upload("name,balance,credit\nBudi,150.000,1.500.000\n", "generic", "customers")),
  );
  if (business) businesses.put(businessId, businessId, business);
  const stored = shelfOf(platform.store, "customers")
    .list(businessId)
    .find(({ customerName }) => customerName === "Budi");
  expect(stored).toMatchObject({ balance: 150_000, credit: 1_500_000 });
});

const PICTURE = new Uint8Array([0x89, 0x50, 0x4e, 0x47, 0, 0, 0, 13]);

test.each([
  ["an empty file", "", "generic", "empty"],
  ["a file of headings", "name,email\n", "generic", "no records"],
  ["a file of something else", "colour\nred\n", "generic", "lacks the columns: name"],
  ["a spreadsheet", new Uint8Array([0x50, 0x4b, 3, 4, 20]), "generic", "Spreadsheet"],
  ["a file with an open quotation mark", 'name,email\nAnn,\n"Bo,\nCy,', "generic", "Row 3 has a quotation"],
  ["a picture", PICTURE, "generic", "no CSV"],
  ["another system's balances", "Credit\n5\n", "tunai:customerBalances", "cannot read this kind"],
])("%s is refused whole", async (_name, content, source, reason) => {
  // "generic" alone means a file of customers; a source with a colon names its kind of data as
  // well.
  const [competitor = "", dataType = "customers"] = source.split(":");
  const file = await upload(content, competitor, dataType);
  expect(await validate(file)).toMatchObject({
    validRecords: 0,
    errors: [expect.stringContaining(reason)],
  });
  // Starting such a file is still accepted. The reason shows up in the job, which ends as failed
  // with the same words that validating gives.
  const step = { status: "failed", error: expect.stringContaining(reason) };
  expect(await finish(await start(file))).toMatchObject({ status: "failed", steps: [step] });
});

// The stop has to fall between the first stored rows and the last, which is why the file is long
// and the count is looked at every millisecond.
test("a platform that stops in the middle of an import ends it after its next start, once and with one entry", async () => {
  const countServices = () => shelfOf(platform.store, "services").count(businessId);
  const before = countServices();
  const rows = Array.from({ length: 2000 }, (_, row) => `Ritual ${row},${row}`);
  const jobId = await start(await upload(`name,price\n${rows.join("\n")}`, "generic", "services"));
  await vi.waitFor(() => expect(countServices()).toBeGreaterThan(before), { interval: 1 });
  // Makes sure that the import really was interrupted; had it finished already, the rest would
  // prove nothing.
  expect(countServices()).toBeLessThan(before + 2000);

  platform.close();
  // Nobody starts the import again: the new platform finds it among the waiting ones and carries
  // it on from the same records.
  platform = createPlatform({ file });
  // Exactly 2000 more, so no row was lost at the stop and none was imported twice.
  await vi.waitFor(() => expect(countServices()).toBe(before + 2000), 10_000);
  expect(await finish(jobId)).toMatchObject({ status: "completed", summary: { totalSuccessful: 2000 } });
  const entries = auditOf(platform.store).list(businessId, { newestFirst: true, limit: 9 });
  // One entry with the full count, although the work was done by two platforms in turn.
  expect(entries.filter(({ newValue }) => newValue === 2000)).toEqual([
    expect.objectContaining({ userId: "aisyah", actionKey: "service.bulk_create" }),
  ]);
});

test("importing needs the right to the tools, and a file of one's own", async () => {
  const body = { competitor: "generic", files: [{ s3Key: "x", fileName: "x", dataType: "customers" }] };
  const { response } = await as("branchAdmin").POST("/b/{businessId}/migration/start", {
    params: { path },
    body,
  });
  expect(response.status).toBe(403);
  // The owner has the right, so the call gets as far as looking for the file, and nothing was
  // uploaded under this key.
  const unknown = await as("owner").POST("/b/{businessId}/migration/start", { params: { path }, body });
  expect(unknown.response.status).toBe(404);
});
