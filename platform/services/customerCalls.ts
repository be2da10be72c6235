/*
 * Answers the calls about customers, their tags, messages and manual templates. Each handler
 * starts with a check of the caller and then reads a shelf or passes the work on. Customer writes,
 * combining and the deletion of tags go through `change`, which builds the desk they work with.
 * Contact details are stripped from edits by members from whom they are hidden, and lists go back
 * without further filtering.
 */
import { LIST_OPERATOR, type ListFilter } from "../../contracts/lists.ts";
import { PERMISSION_LEVEL } from "../../contracts/permissions.ts";
import type { Customer } from "../../contracts/records/Customer.ts";
import type { Tag } from "../../contracts/records/Tag.ts";
import type { CustomerCalls } from "../../contracts/services/CustomerCalls.ts";
import type { Caller } from "../Caller.ts";
import type { CustomerDesk } from "../customers/CustomerDesk.ts";
import { deleteTag, saveTag } from "../customers/changeTags.ts";
import { followCombining, startCombining } from "../customers/combineCustomers.ts";
import { hidesContacts, requireCustomers, requireService } from "../customers/customerRights.ts";
import { deleteCustomer } from "../customers/deleteCustomer.ts";
import { scopeOfMessages } from "../customers/moveActivity.ts";
import { listRecentCustomers } from "../customers/recentCustomers.ts";
import { createCustomer, updateCustomer } from "../customers/writeCustomer.ts";
import type { PlatformTools, ServiceHandlers } from "../defineService.ts";
import { Refusal } from "../Refusal.ts";
import { shelfOf } from "../shelfOf.ts";
import { answerList } from "./answerList.ts";
import { idFor } from "./catalogueShelves.ts";
import { found } from "./found.ts";
import { requireBranchAdmin, requireLevel, requireMember, requireSelf } from "./rights.ts";

const { VIEW, EDIT, DELETE } = PERMISSION_LEVEL;

export const customerCalls: ServiceHandlers<CustomerCalls> = {
  "/customers": {
    post({ body, caller, store }) {
      requireService(caller, body.businessId, VIEW);
      // The branch says where a customer was last written, and narrows nothing.
      const request = { ...body, branchId: undefined, filters: body.filters?.flatMap(readFilter) };
      return answerList(shelfOf(store, "customers"), body.businessId, request, {
        byName: true,
        searchIn: ["customerName", "customerPhoneNo", "customerEmail"],
      });
    },
    put({ body: { customer, operation }, caller, ...tools }) {
      const { businessId = "" } = customer;
      if (operation === "create") {
        // Whoever may serve customers at EDIT level can create one; editing an existing customer
        // asks for the stricter check below.
        requireService(caller, businessId, EDIT);
        return change(tools, caller, businessId, (desk) => createCustomer(desk, customer));
      }
      const member = requireCustomers(caller, businessId, EDIT);
      // Hidden contacts are dropped from the edit instead of refusing it, so a phone number or
      // e-mail sent by such a member does not reach `updateCustomer`.
      const sent = hidesContacts(member) ? withoutContacts(customer) : customer;
      return change(tools, caller, businessId, (desk) => updateCustomer(desk, sent));
    },
  },
  "/customers/{customerId}": {
    get({ params: { customerId }, query: { businessId }, caller, store }) {
      requireService(caller, businessId, VIEW);
      return found(shelfOf(store, "customers").get(businessId, customerId));
    },
    delete({ params: { customerId }, query: { businessId, deleteRedeemables }, caller, ...tools }) {
      requireCustomers(caller, businessId, DELETE);
      change(tools, caller, businessId, (desk) =>
        deleteCustomer(desk, customerId, isTrue(deleteRedeemables)),
      );
    },
  },
  "/b/{businessId}/customersByPhoneNo/{customerPhoneNo}": {
    post({ params: { businessId, customerPhoneNo }, caller, store }) {
      requireService(caller, businessId, VIEW);
      const filters = [
        { fields: ["customerPhoneNo"], operator: LIST_OPERATOR.EQUALS, value: customerPhoneNo },
      ];
      // All matches come back in one answer, without pages, as several customers may share a
      // number.
      return { customers: shelfOf(store, "customers").list(businessId, { byName: true, filters }) };
    },
  },
  "/business/{businessId}/customers/recent": {
    get({ params: { businessId }, caller, store }) {
      requireService(caller, businessId, VIEW);
      return { recentCustomers: listRecentCustomers(store, businessId) };
    },
  },
  "/business/{businessId}/customers/combine": {
    post({ params: { businessId }, body, caller, ...tools }) {
      const member = requireCustomers(caller, businessId, EDIT);
      const { mainCustomerOverrides: overrides = {} } = body;
      // The overrides for the main customer are another way to write contacts, so they are
      // stripped under the same rule as an edit.
      const mainCustomerOverrides = hidesContacts(member) ? withoutContacts(overrides) : overrides;
      const request = { ...body, mainCustomerOverrides };
      return change(tools, caller, businessId, (desk) => startCombining(desk, request));
    },
  },
  "/business/{businessId}/customers/combine/{jobId}": {
    get({ params: { businessId, jobId }, caller, ...tools }) {
      requireCustomers(caller, businessId, EDIT);
      // Following a job gets a desk through `change` just as starting one does, although the
      // request is a GET.
      return change(tools, caller, businessId, (desk) => followCombining(desk, jobId));
    },
  },
  "/b/{businessId}/tags": {
    post({ params: { businessId }, body: { purpose }, caller, store }) {
      requireMember(caller, businessId);
      const tags = shelfOf(store, "tags").list(businessId);
      // Without a purpose in the request the tags of every purpose are answered.
      return { result: tags.filter((tag) => !purpose || tag.purpose === purpose) };
    },
  },
  "/b/{businessId}/tags/{tagId}": {
    put({ params, body, caller, store, now }) {
      // The ids in the address are spread last and win over those in the body.
      const tag = { ...body, ...params };
      requireTagRight(caller, tag);
      return saveTag(store, tag, now());
    },
    delete({ params: { businessId, tagId }, query: { removeFromItems }, caller, ...tools }) {
      // Membership is checked before the tag is looked up, so an outsider does not learn whether
      // it exists. The right to delete then depends on the purpose of the stored tag, which the
      // request does not carry.
      requireMember(caller, businessId);
      requireTagRight(caller, found(shelfOf(tools.store, "tags").get(businessId, tagId)));
      change(tools, caller, businessId, (desk) => deleteTag(desk, tagId, isTrue(removeFromItems)));
    },
  },
  "/b/{businessId}/u/{userId}/messages": {
    post({ params, body: { commsId, fromDateTime, toDateTime }, caller, store }) {
      // Both checks must pass: the messages are asked for in the caller's own name, and the caller
      // must be able to serve customers.
      requireSelf(caller, params);
      requireService(caller, params.businessId, VIEW);
      // An empty end time becomes undefined, which leaves the range open towards the present.
      const range = { from: fromDateTime, to: toDateTime || undefined, newestFirst: true };
      return { result: shelfOf(store, "messages").list(scopeOfMessages(params.businessId, commsId), range) };
    },
  },
  "/b/{businessId}/branches/{branchId}/manualTemplate": {
    post({ params: { businessId, branchId }, caller, store }) {
      requireMember(caller, businessId);
      // Templates are kept per business and branch under this joined key. Listing, saving and
      // deleting must build it alike, or they would look in different places.
      return { result: shelfOf(store, "manualTemplates").list(`${businessId}|${branchId}`) };
    },
    put({ params: { businessId, branchId }, body, caller, store, now }) {
      requireBranchAdmin(caller, businessId, branchId);
      // A missing id or the word "create" gives a new random one; anything else is kept as text.
      // It is written after the body, so the stored id matches the key.
      const templateId = idFor(body.templateId);
      const template = { ...body, businessId, templateId };
      return shelfOf(store, "manualTemplates").put(`${businessId}|${branchId}`, templateId, template, now());
    },
  },
  "/b/{businessId}/branches/{branchId}/manualTemplate/{templateId}": {
    delete({ params: { businessId, branchId, templateId }, caller, store }) {
      requireBranchAdmin(caller, businessId, branchId);
      // `remove` tells whether there was something to remove, and a template that is not there is
      // answered with 404.
      if (!shelfOf(store, "manualTemplates").remove(`${businessId}|${branchId}`, templateId)) {
        throw new Refusal(404, "Not found");
      }
    },
  },
};

/** In an address everything is text. */
const isTrue = (flag: boolean | undefined): boolean => String(flag) === "true";

/**
 * Runs the work inside one `store.together` call and returns its result. The time is read once, so
 * everything the work writes from its desk carries the same moment.
 */
function change<Result>(
  { store, now }: Pick<PlatformTools, "store" | "now">,
  { userId = "" }: Caller,
  businessId: string,
  work: (desk: CustomerDesk) => Result,
): Result {
  return store.together(() => work({ store, businessId, userId, now: now() }));
}

/** A month stands for all of its days. */
function readFilter(filter: ListFilter): ListFilter[] {
  const { key, operator, value } = filter;
  // Other filters pass unchanged. For the value "03" the filter becomes two: at least "03" and
  // below "03~". As "~" sorts after digits and hyphens, "03-15" lies between them and "04-01" does
  // not. A full day such as "03-15" still finds itself.
  if (key !== "birthdayMonthDay" || operator !== LIST_OPERATOR.EQUALS) return [filter];
  return [
    { ...filter, operator: LIST_OPERATOR.AT_LEAST },
    { ...filter, operator: LIST_OPERATOR.BELOW, value: `${value}~` },
  ];
}

function requireTagRight(caller: Caller, { businessId, purpose }: Tag): void {
  // Tags of the catalogue follow the catalogue's rights, and tags of other purposes those for
  // customers.
  if (purpose === "CATALOGUES") requireLevel(requireMember(caller, businessId), "catalogues", EDIT);
  else requireCustomers(caller, businessId, EDIT);
}

function withoutContacts<Fields extends Partial<Customer>>(fields: Fields) {
  // The two keys are left out altogether instead of being set to undefined, as an undefined value
  // would overwrite a stored one when spread over it.
  const { customerPhoneNo: _phone, customerEmail: _email, ...others } = fields;
  return others;
}
