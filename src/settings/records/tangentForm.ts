// A branch's terminal at the mall as a form holds it, and the way there and back.
import type { TangentConfig, TangentConfigInput } from "../../../contracts/records/TangentConfig.ts";
import { SETTINGS } from "../../core/configuration/settings.ts";

export type TangentFormValues = Required<Omit<TangentConfigInput, "branchId" | "enabled">>;

export const TANGENT_API_ENVIRONMENTS = [
  { label: "Staging", value: SETTINGS.mallStaging },
  { label: "Production", value: SETTINGS.mallProduction },
];

export const TANGENT_FORM_DEFAULTS: TangentFormValues = {
  mallName: "",
  apiBaseUrl: SETTINGS.mallStaging,
  machineId: "",
  username: "",
  password: "",
  paymentMapping: { CASH: "cash", CARD: "visa", E_WALLET: "tng", BANK_TRANSFER: "othersamount" },
  serviceChargeNames: [],
};

/** The password is always empty: the stored one is never sent back. */
export function toTangentFormValues(config: TangentConfig | undefined): TangentFormValues {
  if (!config) return TANGENT_FORM_DEFAULTS;
  return {
    mallName: config.mallName ?? "",
    apiBaseUrl: config.apiBaseUrl,
    machineId: config.machineId,
    username: config.username,
    password: "",
    paymentMapping: config.paymentMapping ?? TANGENT_FORM_DEFAULTS.paymentMapping,
    serviceChargeNames: config.serviceChargeNames ?? [],
  };
}

export function toTangentConfigInput(values: TangentFormValues, enabled: boolean): TangentConfigInput {
  const { mallName, password, ...rest } = values;
  return { enabled, ...rest, ...(mallName && { mallName }), ...(password && { password }) };
}
