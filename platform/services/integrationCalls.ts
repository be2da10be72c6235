// What connects a business to others. All of it holds secrets, so it is for the organisation's admins alone.
import type { BookingWebsiteClientSettings } from "../../contracts/records/BookingWebsiteClientSettings.ts";
import type { TangentConfig, TangentConfigResponse } from "../../contracts/records/TangentConfig.ts";
import type { IntegrationCalls } from "../../contracts/services/IntegrationCalls.ts";
import type { ServiceHandlers } from "../defineService.ts";
import type { RecordStore } from "../RecordStore.ts";
import { Refusal } from "../Refusal.ts";
import { shelfOf } from "../shelfOf.ts";
import { found } from "./found.ts";
import { requireOrgAdmin } from "./rights.ts";

interface MallTerminal {
  config: TangentConfig;
  /** There is no mall here to sign in to, so of the password only its effect is kept. */
  isPasswordRight: boolean;
}

export const clientSettingsOf = (store: RecordStore) =>
  store.shelf<BookingWebsiteClientSettings>("clientSettings");
export const mallTerminalsOf = (store: RecordStore) => store.shelf<MallTerminal>("mallTerminals");

/**
 * Goes out as it is with each successful connection test; nothing here counts it down.
 */
const TOKEN_SECONDS = 1799;

export const integrationCalls: ServiceHandlers<IntegrationCalls> = {
  "/b/{businessId}/client/settings/{clientId}": {
    get({ params: { businessId, clientId }, caller, store }) {
      requireOrgAdmin(caller, businessId);
      // Not passed through found, so this handler itself raises no 404 for a client whose settings
      // were not saved yet.
      return clientSettingsOf(store).get(businessId, clientId);
    },
    put({ params: { businessId, clientId }, body, caller, store }) {
      requireOrgAdmin(caller, businessId);
      // The ids from the address come last and win over any in the body. The settings are not
      // merged with the stored ones, so the body must hold all that is to be kept.
      return clientSettingsOf(store).put(businessId, clientId, { ...body, businessId, clientId });
    },
  },
  "/b/{businessId}/tangent/configs": {
    get({ params: { businessId }, caller, store }) {
      requireOrgAdmin(caller, businessId);
      // Terminals are kept under their branch's id, so the branches lead to them. The empty list
      // makes flatMap skip a branch without one: three branches with one terminal give one config.
      const configs = shelfOf(store, "branches")
        .list(businessId)
        .flatMap(({ branchId }) => mallTerminalsOf(store).get(businessId, branchId) ?? []);
      // Picks out the config alone, so the verdict on the password stays inside.
      return { configs: configs.map(({ config }) => ({ config })) };
    },
  },
  "/b/{businessId}/tangent/config/{branchId}": {
    get({ params: { businessId, branchId }, caller, store }) {
      requireOrgAdmin(caller, businessId);
      // A branch without a terminal is no error: the answer has no config, and hasPassword is
      // false.
      return describe(mallTerminalsOf(store).get(businessId, branchId));
    },
    // The password is split off in the parameters, so the config that is stored and answered does
    // not contain it.
    put({ params: { businessId, branchId }, body: { password, ...config }, caller, store }) {
      requireOrgAdmin(caller, businessId);
      // Refuses an unknown branch before anything is judged or stored.
      found(shelfOf(store, "branches").get(businessId, branchId));
      const terminals = mallTerminalsOf(store);
      // Undefined means that there is neither a password nor a stored terminal, and only that is
      // refused. False is a valid result: the terminal is saved, and a later connection test
      // without a password fails.
      const isPasswordRight = judgePassword(password, terminals.get(businessId, branchId));
      if (isPasswordRight === undefined) throw new Refusal(400, "A new terminal needs its password");
      return describe(
        terminals.put(businessId, branchId, { config: { ...config, branchId }, isPasswordRight }),
      );
    },
  },
  "/b/{businessId}/tangent/test-connection": {
    // Judges the password that was typed in, or the stored verdict if there is none, and writes
    // nothing. Undefined counts as a failure here, where the save above refuses it.
    post({ params: { businessId }, body: { branchId, password }, caller, store }) {
      requireOrgAdmin(caller, businessId);
      return judgePassword(password, mallTerminalsOf(store).get(businessId, branchId))
        ? { ok: true, expiresInSeconds: TOKEN_SECONDS }
        : { ok: false, errorMessage: "The user name or password is incorrect" };
    },
  },
};

/**
 * A stored terminal implies that a password was once given, because put turns down a new one
 * without it. So hasPassword tells that there is one, not that it is right.
 */
const describe = (terminal: MallTerminal | undefined): TangentConfigResponse => ({
  config: terminal?.config,
  hasPassword: terminal !== undefined,
});

/** The mall that is played here takes every password but one. Without any, the stored one counts. */
const judgePassword = (password: string | undefined, terminal: MallTerminal | undefined) =>
  password ? password !== "wrong" : terminal?.isPasswordRight;
