/*
 * Uploads contacts as customers in batches, one after another, and adds up what became of them. A
 * batch that fails is counted and the next one still goes out, so importContacts throws for a
 * missing business but not for a refused upload. When an answer is lost, uploadBatch looks the
 * customers up by name and sign-up time to rebuild the summary.
 */
import { useQueryClient } from "@tanstack/react-query";
import type { CustomerUploadRow } from "../../../../contracts/services/CatalogueService.ts";
import { logger } from "../../../core/logging/logger.ts";
import { OutcomeUnknown, settleWrite } from "../../../core/services/lostAnswers.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { nowInSeconds } from "../../../core/time/nowInSeconds.ts";
import { sleep } from "../../../core/values/sleep.ts";
import { callBulkUploadCustomers, callListCustomers } from "../../records/customerCalls.ts";
import { refreshCustomerTables } from "../../records/customerLists.ts";
import type { ContactBirthday, DeviceContact } from "./deviceContacts.ts";

export interface ContactsImportResult {
  successful: number;
  failed: number;
  /** Those who were customers already. */
  existing: number;
  total: number;
  /** Some of the failed ones may be there after all. */
  isUncertain: boolean;
}

const CONTACT_IMPORT_BATCH_SIZE = 25;
const CONTACT_IMPORT_BATCH_DELAY_MS = 200;

/** Makes customers out of contacts, a few at a time. */
export function useDeviceContactsImport() {
  const queryClient = useQueryClient();
  const businessId = useAppContext().business?.businessId;

  async function importContacts(contacts: readonly DeviceContact[]): Promise<ContactsImportResult> {
    if (!businessId) throw new Error("No business ID available");
    // Converted before the loop, so total counts what was asked for, whatever the batches do
    // later.
    const rows = contacts.map(toUploadRow);
    const result = { successful: 0, failed: 0, existing: 0, total: rows.length, isUncertain: false };
    const batchCount = Math.ceil(rows.length / CONTACT_IMPORT_BATCH_SIZE);
    for (let batch = 0; batch < batchCount; batch += 1) {
      // 60 rows make three batches: 0 to 24, 25 to 49 and 50 to 59. The last slice is simply
      // shorter.
      const start = batch * CONTACT_IMPORT_BATCH_SIZE;
      const customers = rows.slice(start, start + CONTACT_IMPORT_BATCH_SIZE);
      try {
        const { summary } = await uploadBatch(businessId, customers);
        result.successful += summary?.successful ?? 0;
        result.failed += summary?.failed ?? 0;
        result.existing += summary?.existing ?? 0;
        // Waits only between batches, so the last one does not delay the result.
        if (batch + 1 < batchCount) await sleep(CONTACT_IMPORT_BATCH_DELAY_MS);
      } catch (failure) {
        logger.error(`Failed to import contact batch ${batch + 1}/${batchCount}:`, failure);
        // No summary came, so the whole batch counts as failed.
        result.failed += customers.length;
        // Once true it stays true: a later batch that fails for certain does not clear the doubt
        // about an earlier one.
        result.isUncertain ||= failure instanceof OutcomeUnknown;
      }
    }
    // Not awaited, so the result need not wait for the tables. It also runs after failures, since
    // other batches may have added customers.
    void refreshCustomerTables(queryClient, businessId);
    return result;
  }

  return { importContacts };
}

/** Clocks differ, and nobody has signed up minutes before under the same name. */
const CLOCK_TOLERANCE = 600;

/** When its answer is lost, the customers themselves tell what became of a batch. */
function uploadBatch(businessId: string, customers: CustomerUploadRow[]) {
  // Taken before the upload starts, so customers made by this batch fall after it even if the
  // server's clock is up to 600 seconds behind.
  const since = nowInSeconds() - CLOCK_TOLERANCE;
  // A matching name alone could be an older customer, so the sign-up time must be recent too. A
  // missing time counts as 0 and therefore as old.
  const isThere = async ({ name }: CustomerUploadRow) => {
    const filters = [{ key: "customerName", operator: "=" as const, value: name }];
    const { result } = await callListCustomers({ businessId, filters, pagination: { pageSize: 100 } });
    return result.some(({ signedUpDate = 0 }) => signedUpDate >= since);
  };
  return settleWrite(
    () => callBulkUploadCustomers({ businessId, customers }),
    async () => {
      // If 24 of 25 names are found, the summary says 24 successful and 1 failed. If none is found
      // it gives undefined, not a summary of zeros.
      const successful = (await Promise.all(customers.map(isThere))).filter(Boolean).length;
      return successful ? { summary: { successful, failed: customers.length - successful } } : undefined;
    },
  );
}

/**
 * Only the first number and the first email are taken along, and a contact without them sends
 * empty texts.
 */
const toUploadRow = ({ displayName, phoneNumbers, emails, birthday }: DeviceContact): CustomerUploadRow => ({
  name: displayName,
  phoneNumber: phoneNumbers[0] ?? "",
  email: emails[0] ?? "",
  ...(birthday && { birthday: writeBirthday(birthday) }),
  gender: "preferNotToSay",
  balance: "0",
  credit: "0",
  rewardPts: "0",
});

/**
 * Day first, padded to two digits: day 7, month 11, year 2000 becomes "07/11/2000".
 */
const writeBirthday = ({ day, month, year }: ContactBirthday): string =>
  [...[day, month].map((part) => String(part).padStart(2, "0")), year].join("/");
