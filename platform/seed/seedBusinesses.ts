// Fills an empty platform with its businesses.
import type { IdentityProvider } from "../identity/createIdentityProvider.ts";
import type { RecordStore } from "../RecordStore.ts";

export interface SeedTools {
  store: RecordStore;
  identity: IdentityProvider;
  now: () => number;
  withBusyBusiness: boolean;
}

export function seedBusinesses(_tools: SeedTools): void {}
