import type { CONNECTION_LOST, FaultSwitch } from "./faults.ts";
import type { IdentityProvider } from "./identity/createIdentityProvider.ts";
import type { Outbox } from "./outbox.ts";
import type { RecordStore } from "./RecordStore.ts";

export interface Platform {
  /** Answers a request that belongs to the platform; undefined leaves it to whoever mounted it. */
  handle(request: Request): Promise<Response | typeof CONNECTION_LOST | undefined>;
  /** In whole Unix seconds. */
  now(): number;
  store: RecordStore;
  identity: IdentityProvider;
  outbox: Outbox;
  faults: FaultSwitch;
  close(): void;
}
