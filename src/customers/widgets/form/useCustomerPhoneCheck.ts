/*
 * Looks up, while a phone number is being entered, the first customer of the current business who
 * already has it. Each change of number or business drops the pending lookup and starts a new
 * wait. An answer is stored together with its number, and it counts only while that number is
 * still the one in the field.
 */
import { useEffect, useState } from "react";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import { logger } from "../../../core/logging/logger.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { isUnreadablePhoneNo } from "../../../design-system/phone/phoneRule.ts";
import { callFindCustomersByPhoneNo } from "../../records/customerCalls.ts";

const PAUSE = 1000;

/** Who has that phone number already, a second after it was typed. */
export function useCustomerPhoneCheck(customerPhoneNo: string | null | undefined): Customer | undefined {
  const businessId = useAppContext().business?.businessId;
  const [found, setFound] = useState<{ customerPhoneNo: string; owner: Customer | undefined }>();

  useEffect(() => {
    if (!businessId || !customerPhoneNo || isUnreadablePhoneNo(customerPhoneNo)) return;
    let isWanted = true;
    const timer = setTimeout(() => {
      callFindCustomersByPhoneNo({ businessId, customerPhoneNo }).then(
        ([owner]) => isWanted && setFound({ customerPhoneNo, owner }),
        // It only warns: the form can be saved without it.
        (failure) => logger.warn("Failed to find customers by phone number", failure),
      );
    }, PAUSE);
    // Clearing the timer cannot recall a request that has already gone out, so the flag also drops
    // its late answer.
    return () => {
      isWanted = false;
      clearTimeout(timer);
    };
  }, [businessId, customerPhoneNo]);

  return found?.customerPhoneNo === customerPhoneNo ? found?.owner : undefined;
}
