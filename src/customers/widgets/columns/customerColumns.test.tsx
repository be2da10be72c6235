/*
 * Checks how one richly filled customer comes out in an exported file, on a card and in a link
 * cell. The file test calls the export function of each column directly and compares plain
 * strings, while the other two draw components and read the page. The record is shared and not
 * changed by the tests, so they can run in any order.
 */
import i18next from "i18next";
import { expect, test } from "vitest";
import { ATTRIBUTE_FIELD_TYPE } from "../../../../contracts/customers.ts";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import { bindTimeZone } from "../../../core/time/bindTimeZone.ts";
import { drawInSalon } from "../../../testing/drawInSalon.tsx";
import { CustomerCard } from "./CustomerCard.tsx";
import { getAttributeColumn } from "./getAttributeColumn.tsx";
import { getCustomerColumns } from "./getCustomerColumns.tsx";

/**
 * Seven hours ahead of UTC, which puts the sign-up time below on the next calendar day: 23:46 on
 * 14 March in UTC is 06:46 on 15 March here.
 */
const BANGKOK = "Asia/Bangkok";

/**
 * One attribute is a bare number and the others are entries with a value inside, so both stored
 * shapes are read.
 */
const customer: Customer = {
  customerId: "c1",
  customerName: "Nur Aisyah binti Abdul Rahman",
  customerEmail: "abcdef@x.example",
  customerPhoneNo: "+60 12-345 6789",
  gender: "female",
  // 31 December 1969 in Bangkok.
  birthday: -111_600,
  birthdayMonthDay: "12-31",
  signedUpDate: 1_710_460_000,
  tagsFull: ["VIP", "Regular", "Student", "Bride", "Keen"].map((label) => ({ tagId: label, label })),
  balance: -50.5,
  totalSpentLifeTime: 1200,
  customAttributes: {
    // 5 March 2024, written as 00:00 in Kuala Lumpur.
    due: 1_709_568_000,
    vegan: { fieldType: "boolean", label: "Vegan", value: true },
    likes: { fieldType: "multiSelect", label: "Likes", value: ["Tea", "Jazz"] },
    page: { fieldType: "url", label: "Page", value: "javascript:alert(1)" },
    consent: { fieldType: "smartForm", label: "Consent", value: { status: "completed", annotations: [] } },
    draft: { fieldType: "smartForm", label: "Draft", value: { status: "draft" } },
  },
};

const TYPES = {
  due: "DATE",
  vegan: "BOOLEAN",
  likes: "MULTI_SELECT",
  page: "URL",
  consent: "SMART_FORM",
} as const;
/**
 * The two smart forms differ only in their status. Labels are empty, so headers fall back to the
 * attribute ids.
 */
const customerAttributes = [...Object.entries(TYPES), ["draft", "SMART_FORM"] as const].map(
  ([attributeId, type]) => ({ attributeId, label: "", fieldType: ATTRIBUTE_FIELD_TYPE[type] }),
);

/**
 * Gives an object from column id to exported text, so a test can name the columns it cares about.
 */
function writeRow(shouldHideContacts: boolean, record = customer) {
  const columns = getCustomerColumns({
    currency: "thb",
    formatTime: bindTimeZone(BANGKOK, 0, "en").formatTime,
    t: i18next.t,
    customerAttributes,
    shouldHideContacts,
  });
  return Object.fromEntries(columns.map(({ id, meta }) => [id, meta?.exportCell?.(record)]));
}

test("a file says of a customer what the table does, in the business's own days", () => {
  // The due date is 23:00 on 4 March in Bangkok, so "2024-03-05" shows that attribute dates are
  // not read in the business's own time zone.
  expect(writeRow(false)).toMatchObject({
    customerName: "Nur Aisyah binti Abdul Rahman",
    reference: "-",
    customerEmail: "abcdef@x.example",
    customerPhoneNo: "+60 12-345 6789",
    gender: "female",
    birthday: "1969-12-31",
    signedUpDate: "2024-03-15T06:46+07:00",
    tagsFull: "VIP, Regular, Student, Bride, Keen",
    birthdayMonthDay: "12-31",
    credit: "0",
    balance: "-50.5",
    totalSpentLifeTime: "฿ 1200.00",
    lastPaymentDate: "-",
    rewardPts: "0",
    description: "-",
    lastBookingDate: "-",
    lastUpdated: "-",
    customAttribute_due: "2024-03-05",
    customAttribute_vegan: "✓",
    customAttribute_likes: "Tea, Jazz",
    customAttribute_page: "javascript:alert(1)",
    customAttribute_consent: "Completed",
    customAttribute_draft: "-",
  });
  // The phone mask drops the plus sign, spaces and hyphen: eleven digits become seven stars and
  // the last four digits.
  expect(writeRow(true)).toMatchObject({ customerEmail: "**cdef@x.example", customerPhoneNo: "*******6789" });
  // An empty tag list is written as "", unlike a missing one, which gives "-".
  expect(writeRow(false, { customerId: "c2", tagsFull: [] })).toMatchObject({
    tagsFull: "",
    customAttribute_due: "-",
    customAttribute_vegan: "-",
  });
});

test("a card shows three tags and how many more there are, and nothing that is hidden in the table", async () => {
  const options = {
    columnVisibility: { customerPhoneNo: false },
    compact: false,
    displayMode: "default",
  } as const;
  const { container } = await drawInSalon(<CustomerCard customer={customer} options={options} />);
  // The pattern is tied to the end of the text, so a fourth tag or anything after the count would
  // fail it.
  await expect.poll(() => container.textContent).toMatch(/VIPRegularStudent\+2$/);
  expect(container.textContent).toContain("RM -50.50");
  // These four digits would remain in a masked number too, so the check covers both forms of it.
  expect(container.textContent).not.toContain("6789");
});

test.each([
  ["https://salon.example/nur", "https://salon.example/nur"],
  ["javascript:alert(1)", undefined],
])("in the table %s leads to %s", async (value, expected) => {
  const attribute = { attributeId: "page", label: "Page", fieldType: ATTRIBUTE_FIELD_TYPE.URL };
  const column = getAttributeColumn(attribute, i18next.t);
  const { container } = await drawInSalon(
    column.cell?.({ item: customer, value, column, rowKey: "c1", rowIndex: 0 }),
  );
  await expect.poll(() => container.textContent).toContain(value);
  // Without an anchor the optional chain gives undefined, which is how the second case shows that
  // its value stayed plain text.
  expect(container.querySelector("a")?.getAttribute("href")).toBe(expected);
});
