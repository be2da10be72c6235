/*
 * Gives edits of a customer one name, built from `Changes`.
 */
import type { Customer } from "../../../contracts/records/Customer.ts";
import type { Changes } from "../../core/services/recordChanges.ts";

export type CustomerChanges = Changes<Customer>;
