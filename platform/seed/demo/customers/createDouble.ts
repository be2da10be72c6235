/*
 * Derives a second, sloppier record from an existing customer, as material for finding duplicates.
 * The index decides what differs, so the same arguments give the same double.
 */
import type { Customer } from "../../../../contracts/records/Customer.ts";
import { DAY } from "../../localTime.ts";

/** Somebody wrote the same person down again, in a hurry. */
export function createDouble(original: Customer, index: number, now: number): Customer {
  const { customerName = "", customerPhoneNo, customerEmail, credits = [] } = original;
  const customerId = `${original.customerId}-again`;
  // Index 0 signed up 31 days before now, index 1 after 62, and so on back.
  const signedUpDate = now - (index + 1) * 31 * DAY;
  // Either the phone or the email survives, so one contact can still match the original. Index 2
  // keeps the email, 0 and 1 the phone.
  const hasPhone = index % 3 !== 2;
  return {
    ...original,
    customerId,
    customerName: write(customerName, index),
    reference: "",
    customerPhoneNo: hasPhone ? customerPhoneNo : null,
    customerEmail: hasPhone ? "" : customerEmail,
    birthday: null,
    birthdayMonthDay: undefined,
    tags: [],
    tagsFull: [],
    note: "",
    customAttributes: {},
    balance: index % 2 === 0 ? 35 : 0,
    credit: index % 4 === 1 ? 20 : 0,
    rewardPts: index * 5,
    totalSpentLifeTime: 60 + index * 20,
    signedUpDate,
    lastUpdated: signedUpDate,
    lastBookingDate: signedUpDate,
    lastPaymentDate: signedUpDate,
    credits: credits
      .slice(0, 1)
      .map((credit) => ({ ...credit, customerId, customerCreditId: `${credit.customerCreditId}-again` })),
    notes: [
      {
        text: "<p>Says she has been here before.</p>",
        createdAt: signedUpDate,
        updatedAt: signedUpDate,
        updatedBy: "jiahui",
      },
    ],
    history: [],
  };
}

function write(name: string, index: number): string {
  // With "Aina binti Omar", index 0 gives capitals, 1 gives "Aina Omar" and 2 gives "Aina". Names
  // without such a word stay as they are for 1 and 2.
  if (index % 3 === 0) return name.toUpperCase();
  if (index % 3 === 1) return name.replace(/ (binti|bin|a\/p|a\/l) /, " ");
  return name.replace(/ (binti|bin|a\/p|a\/l) .*/, "");
}
