/*
 * Types reading and writing a business's long text, one for each purpose.
 */
import type { LongText } from "../records/LongText.ts";

export interface LongTextCalls {
  "/business/{businessId}/long-text/{purpose}": {
    get: { answer: LongText };
    put: { body: LongText; answer: LongText };
  };
}
