import { AUDIT_ACTION_KEYS, type AuditActionKey } from "../../contracts/audit.ts";
import { EVENT_TYPE } from "../../contracts/bookings.ts";
import { LIST_OPERATOR } from "../../contracts/lists.ts";
import type { ServiceWrite } from "../defineService.ts";
import type { RecordFilter } from "../recordFilters.ts";
import { AUDITED_CALLS, type AuditedCall } from "./AUDITED_CALLS.ts";
import { addAuditEntry, auditOf } from "./auditLog.ts";

/** Does what was asked and, if that was accepted, notes who did it. */
export async function auditWrite(write: ServiceWrite, work: () => unknown): Promise<unknown> {
  const audited = AUDITED_CALLS[write.name];
  if (audited === undefined) return work();
  const { params, body, store } = write;
  const { idField, isOfBranch } = audited;
  const shelf = audited.shelfOf(store);
  const sentId = params[idField] ?? findText(body, idField);
  const scopeOf = (businessId: string) => (isOfBranch ? `${businessId}|${params.branchId}` : businessId);
  // The id of a payment begins with its business, whatever the body says.
  const [, ofPayment] = params.paymentId?.match(/^(.*)\|/) ?? [];
  const sentBusinessId = params.businessId ?? ofPayment ?? findText(body, "businessId") ?? "";
  const before = shelf.get(scopeOf(sentBusinessId), sentId ?? "");

  const answer = await work();

  const businessId = params.businessId ?? findText(answer, "businessId") ?? sentBusinessId;
  const id = findText(answer, idField) ?? sentId ?? "";
  const record = shelf.get(scopeOf(businessId), id) ?? before ?? {};
  const actionKey = nameAction(audited, write, record, before !== undefined);
  if (actionKey !== undefined && !isRepeat(write, businessId, actionKey, id)) {
    const resourceId = audited.resource === "template" ? params.branchId : id;
    addAuditEntry({ ...write, businessId }, { actionKey, resourceId, resourceLabel: audited.nameOf(record) });
  }
  return answer;
}

/** A sale or a void that is sent again, because its answer was lost, finds its work done. */
function isRepeat(
  { store }: ServiceWrite,
  businessId: string,
  actionKey: AuditActionKey,
  id: string,
): boolean {
  if (actionKey !== "payment.create" && actionKey !== "payment.void") return false;
  const same = { actionKey, resourceId: id };
  const filters = Object.entries(same).map(
    ([field, value]): RecordFilter => ({ fields: [field], operator: LIST_OPERATOR.EQUALS, value }),
  );
  return auditOf(store).count(businessId, { filters }) > 0;
}

/** In the object itself, or in one that it holds. */
function findText(value: unknown, field: string): string | undefined {
  const candidates = [value, ...Object.values(Object(value))].filter((held) => !Array.isArray(held));
  return candidates
    .map((held): unknown => Object(held)[field])
    .find((found): found is string => typeof found === "string");
}

/** Undefined for what the log does not tell. */
function nameAction(
  { resource, operations }: AuditedCall,
  { name, body }: ServiceWrite,
  record: object,
  isThere: boolean,
): AuditActionKey | undefined {
  const operation = findText(body, "operation") ?? findText(body, "action") ?? "";
  const byMethod = name.startsWith("DELETE") ? "delete" : isThere ? "update" : "create";
  const action = operations ? operations[operation] : byMethod;
  const isBlocker = resource === "booking" && Reflect.get(record, "type") === EVENT_TYPE.Blocker;
  // Of a blocker that is cancelled nothing stays.
  const key = isBlocker ? `blocker.${action === "cancel" ? "delete" : action}` : `${resource}.${action}`;
  // Carts and settings are only ever updated.
  const wanted = operations ? [key] : [key, `${resource}.update`];
  return wanted.map((wantedKey) => AUDIT_ACTION_KEYS.find((known) => known === wantedKey)).find(Boolean);
}
