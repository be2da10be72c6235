// A sale at the till, with all that it changes: the payment, the customer's record and the stock.
import { CATALOGUE_TYPE } from "../../../contracts/catalogue.ts";
import { ITEM_PURPOSE, PAYMENT_METHOD } from "../../../contracts/payments.ts";
import type { Customer } from "../../../contracts/records/Customer.ts";
import type { Payment, PaymentItem, ResourceChange } from "../../../contracts/records/Payment.ts";
import type { Product } from "../../../contracts/records/Product.ts";
import type { CustomerCredit } from "../../../contracts/records/Redeemables.ts";
import { toCents } from "../../money.ts";
import { changeStock } from "../../payments/changeStock.ts";
import { describeMembership } from "../../payments/describeMembership.ts";
import { createSale, type Sale } from "../createSale.ts";
import { SEED_TIME_ZONE } from "../localTime.ts";
import type { Ledger } from "./openLedger.ts";

/** In percent. Stored value is taxed when it is spent. */
const TAX_RATE = 8;

/** `bought` is the package that the customer takes home. */
export function ringUp(sale: Omit<Sale, "taxRate">, ledger: Ledger, bought?: CustomerCredit): Payment {
  // A single top-up item leaves the whole sale untaxed.
  const isTopUp = sale.sold.some(({ purposeId }) => purposeId === ITEM_PURPOSE.TOPUP);
  const taxed = { ...sale, taxRate: isTopUp ? 0 : TAX_RATE };
  // The sale is first worked out with the planned method, because its total is needed to tell
  // whether the balance covers it.
  const asPlanned = createSale(taxed);
  const balance = sale.customer?.balance ?? 0;
  // The balance pays all or nothing. A total of 108 is taken from a balance of 108, while a
  // balance of 100 is left alone and the planned method stands. A top-up is not paid out of the
  // balance it is meant to raise.
  const isCovered = !isTopUp && balance >= (asPlanned.totalPayableAmount ?? 0);
  const payment = isCovered ? createSale({ ...taxed, method: PAYMENT_METHOD.PROFILE_BALANCE }) : asPlanned;

  // The new record is built from `sale.customer` and not read again from the ledger, so the caller
  // must hand in the current one, or changes made since would be overwritten.
  const customer = sale.customer && changeCustomer(sale.customer, payment, bought);
  if (customer) ledger.customers.set(customer.customerId, customer);
  const stockChanges = (payment.items ?? []).flatMap((item) => takeFromStock(item, payment, ledger));
  // Comes after the customer and the stock have changed, since the membership snapshot describes
  // the customer as this sale leaves them and the changes list what was altered.
  const recorded: Payment = {
    ...payment,
    customerMembershipSnapshot:
      customer && describeMembership(customer, { now: payment.createdAt ?? 0, timeZone: SEED_TIME_ZONE }),
    resourceChanges: [...stockChanges, ...listCustomerChanges(sale.customer, customer, bought)],
  };
  ledger.payments.set(recorded.paymentId, recorded);
  return recorded;
}

/**
 * With a balance of 50, a top-up of 200 gives 250 and adds what was paid to the lifetime total.
 * Spending 108 of it later gives 142 and leaves that total alone, or the same money would count
 * twice. The credit is the item's unit price, not the amount paid.
 */
function changeCustomer(customer: Customer, payment: Payment, bought?: CustomerCredit): Customer {
  const toppedUp = payment.items?.find(({ classification }) => classification === CATALOGUE_TYPE.TOPUP);
  const isFromBalance = payment.paymentMode === PAYMENT_METHOD.PROFILE_BALANCE;
  const paid = payment.totalPayableAmount ?? 0;
  return {
    ...customer,
    balance: toCents((customer.balance ?? 0) + (toppedUp?.unitPrice ?? 0) - (isFromBalance ? paid : 0)),
    credits: [...(customer.credits ?? []), ...(bought ? [bought] : [])],
    totalSpentLifeTime: toCents((customer.totalSpentLifeTime ?? 0) + (isFromBalance ? 0 : paid)),
    lastPaymentDate: payment.createdAt,
    lastUpdated: payment.createdAt,
  };
}

/**
 * Compares the record before and after the sale. A sale without a customer has neither, so no
 * change of balance is listed.
 */
function listCustomerChanges(before?: Customer, after?: Customer, bought?: CustomerCredit): ResourceChange[] {
  const changes: ResourceChange[] = [];
  if (before?.balance !== after?.balance) {
    changes.push({
      resourceCategory: "customerBalance",
      resourceId: after?.customerId,
      oldValue: before?.balance,
      newValue: after?.balance,
    });
  }
  if (bought) {
    changes.push({
      resourceCategory: "customerPackage",
      resourceId: bought.customerCreditId,
      resourceName: bought.packageName,
      action: "add",
    });
  }
  return changes;
}

/**
 * Units that one delivery adds.
 */
const REFILL = 24;

/**
 * Gives one change for a product and none for services, top-ups, packages or a product that the
 * ledger does not know. Each call reads the ledger afresh, so two items of the same product are
 * taken off one after the other.
 */
function takeFromStock(item: PaymentItem, payment: Payment, ledger: Ledger): ResourceChange[] {
  const product =
    item.classification === CATALOGUE_TYPE.PRODUCT ? ledger.products.get(item.id ?? "") : undefined;
  if (product === undefined) return [];
  const sold = item.quantity ?? 1;
  // With 2 on the shelf and 1 sold, 1 is left. With 1 on the shelf the delivery comes first: 1 +
  // 24 - 1 leaves 24.
  const level =
    product.branchInventory?.find(({ branchId }) => branchId === payment.branchId)?.stockLevel ?? 0;
  // A delivery arrives just before the shelf is empty.
  const stocked = level > sold ? product : deliver(product, payment);
  const { createdAt = 0, memberIds = [] } = payment;
  const { product: left, change } = changeStock(stocked, -sold, payment, memberIds[0], createdAt);
  // Deliveries put their entry at the front, so cutting after 20 entries drops the far end and
  // keeps the record from growing with every sale.
  ledger.products.set(left.productId, { ...left, productHistory: left.productHistory?.slice(0, 20) });
  return [change];
}

/** Counted in by whoever sells next. */
function deliver(product: Product, { branchId, memberIds = [], createdAt = 0 }: Payment): Product {
  // Raises the total and the selling branch's level by the same amount, so that they stay in step:
  // a total of 30 becomes 54. Other branches keep their level. The result is a copy, which the
  // caller stores after taking off the sale.
  const { stk_totalAmount: total = 0, productHistory = [] } = product;
  const changes = [{ attr: "stk_totalAmount", old: String(total), new: String(total + REFILL) }];
  return {
    ...product,
    stk_totalAmount: total + REFILL,
    branchInventory: product.branchInventory?.map((inventory) =>
      inventory.branchId === branchId
        ? { ...inventory, stockLevel: (inventory.stockLevel ?? 0) + REFILL }
        : inventory,
    ),
    productHistory: [
      { action: "stock-overwrite", createdAt: `${createdAt}0000`, createdBy: memberIds[0], changes },
      ...productHistory,
    ],
  };
}
