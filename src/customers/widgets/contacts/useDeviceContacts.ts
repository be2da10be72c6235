import { useState } from "react";
import { isNativeRuntime } from "../../../core/device/phoneShell.ts";
import { logger } from "../../../core/logging/logger.ts";
import {
  askForContacts,
  type DeviceContact,
  type NewDeviceContact,
  readDeviceContacts,
  writeDeviceContact,
} from "./deviceContacts.ts";

/** The person does not let the dashboard see the contacts. */
export const PERMISSION_DENIED = "permission_denied";

/** Reads and writes the contacts of a phone. In a browser there are none, and nobody is asked. */
export function useDeviceContacts() {
  const [isLoading, setLoading] = useState(false);
  const [error, setError] = useState<string | null>(null);

  async function requestPermissions(): Promise<boolean> {
    try {
      return await askForContacts();
    } catch (failure) {
      logger.error("[Contacts] Failed to request permissions", failure);
      return false;
    }
  }

  async function work<Result>(run: () => Promise<Result>, instead: Result, whatFailed: string) {
    if (!isNativeRuntime()) return instead;
    setLoading(true);
    setError(null);
    try {
      if (await requestPermissions()) return await run();
      setError(PERMISSION_DENIED);
    } catch (failure) {
      const message = (failure instanceof Error && failure.message) || whatFailed;
      // Closing a question of the phone is no failure.
      if (!message.includes("cancelled")) {
        setError(message);
        logger.error(`[Contacts] ${whatFailed}`, failure);
      }
    } finally {
      setLoading(false);
    }
    return instead;
  }

  return {
    isNative: isNativeRuntime(),
    isLoading,
    /** `PERMISSION_DENIED`, or what went wrong. */
    error,
    requestPermissions,
    getContacts: () => work<DeviceContact[]>(readDeviceContacts, [], "Failed to fetch contacts"),
    /** True when the contact was written. */
    createContact: (contact: NewDeviceContact) =>
      work(() => writeDeviceContact(contact).then(() => true), false, "Failed to create contact"),
  };
}
