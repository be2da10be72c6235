/*
 * Types the calls for the settings of a booking website client and for Tangent configurations. The
 * latter are listed for the whole business but read and written by branch, and a connection test
 * takes an input type of its own.
 */
import type { BookingWebsiteClientSettings } from "../records/BookingWebsiteClientSettings.ts";
import type {
  TangentConfig,
  TangentConfigInput,
  TangentConfigResponse,
  TangentTestInput,
  TangentTestResult,
} from "../records/TangentConfig.ts";

export interface IntegrationCalls {
  /** A write replaces the whole document. */
  "/b/{businessId}/client/settings/{clientId}": {
    get: { answer: BookingWebsiteClientSettings | undefined };
    put: { body: BookingWebsiteClientSettings; answer: BookingWebsiteClientSettings };
  };
  "/b/{businessId}/tangent/configs": {
    /**
     * The answer, its `configs` and the `config` of an entry can each be missing, so a reader has
     * to check all three levels.
     */
    get: { answer: { configs?: { config?: TangentConfig }[] } | undefined };
  };
  "/b/{businessId}/tangent/config/{branchId}": {
    get: { answer: TangentConfigResponse | undefined };
    /**
     * Input and answer are different types: what was read has to be turned into an input before it
     * is written.
     */
    put: { body: TangentConfigInput; answer: TangentConfigResponse };
  };
  "/b/{businessId}/tangent/test-connection": {
    post: { body: TangentTestInput; answer: TangentTestResult | undefined };
  };
}
