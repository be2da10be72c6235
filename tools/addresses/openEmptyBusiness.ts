/*
 * Opens a business in the store and then makes an account that carries the attributes this
 * returned. The order matters, because the account's business id comes from there.
 */
import { openBusiness } from "../../platform/onboarding/openBusiness.ts";
import type { Platform } from "../../platform/Platform.ts";

const EMAIL = "new-salon@orvella.example";

/** Somebody has just signed up, and has done nothing since. */
export function openEmptyBusiness({ identity, store }: Platform): {
  email: typeof EMAIL;
  businessId: string;
} {
  const attributes = { email: EMAIL, given_name: "Suraya", family_name: "Rahman" };
  const owned = openBusiness(store, { username: EMAIL, attributes });
  // The random password is not handed back; callers get the email and the business id.
  identity.ensureAccount({
    email: EMAIL,
    password: crypto.randomUUID(),
    attributes: { ...attributes, ...owned },
  });
  return { email: EMAIL, businessId: String(owned["custom:businessId"]) };
}
