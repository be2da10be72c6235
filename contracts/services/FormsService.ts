/*
 * Types the calls that store form responses and templates and read a template back. Both writes go
 * to a path without the record's id, while the read names the template in its path and may ask for
 * a version.
 */
import type { SmartFormResponse, SmartFormTemplate } from "../records/SmartForm.ts";

export interface FormsService {
  "/b/{businessId}/formResponses": { put: { body: SmartFormResponse; answer: SmartFormResponse } };
  "/b/{businessId}/formTemplates": { put: { body: SmartFormTemplate; answer: SmartFormTemplate } };
  "/b/{businessId}/formTemplates/{templateId}": {
    /** Without a version it is the latest. */
    get: { query: { version?: number }; answer: SmartFormTemplate };
  };
}
