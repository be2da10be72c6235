import type { TangentTenderCode } from "../mallSales.ts";

/** How one branch reports its sales to the mall that it trades in. */
export interface TangentConfig {
  /** In answers. */
  branchId?: string;
  enabled?: boolean;
  mallName?: string;
  apiBaseUrl: string;
  machineId: string;
  username: string;
  paymentMapping?: TangentPaymentMapping;
  /** The till's additional charges that count as service charge. */
  serviceChargeNames?: string[];
}

/** By payment method, in the order in which they were added. A method that is missing is not reported. */
export type TangentPaymentMapping = Record<string, TangentTenderCode>;

/** Without a password the stored one stays. No answer ever carries it. */
export type TangentConfigInput = TangentConfig & { password?: string };

export interface TangentConfigResponse {
  /** Absent for a branch that was never set up. */
  config?: TangentConfig;
  hasPassword: boolean;
}

export interface TangentTestInput extends Pick<TangentConfigInput, "apiBaseUrl" | "username" | "password"> {
  branchId: string;
}

export interface TangentTestResult {
  ok: boolean;
  /** How long the token lasts that the mall has issued. */
  expiresInSeconds?: number;
  errorMessage?: string;
}
