import { type ReactNode, useMemo } from "react";
import { useTranslation } from "react-i18next";
import { getMemberName } from "../../../../rules/getMemberName.ts";
import { useCommissionPermissions } from "../../../core/permissions/useAccess.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { isPaidNow } from "../../../payments/records/paymentLines.ts";
import { translateName } from "../../../payments/records/paymentTexts.ts";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";
import { useNamePaymentMethod } from "../../../payments/records/useNamePaymentMethod.ts";
import { useMembers } from "../../../team/records/useMembers.ts";
import type { SalesWords } from "../../records/sales/SalesFigures.ts";
import { SalesDataContext, type SalesReading } from "./SalesDataContext.ts";

interface SalesDataContextProviderProps {
  /** The same record for as long as it says the same. */
  sales: SalesReading;
  children: ReactNode;
}

/** Gives the figures of a sales report the names and the words that go with them. */
export function SalesDataContextProvider({ sales, children }: SalesDataContextProviderProps) {
  const { t } = useTranslation();
  const { timeZone } = useTimeZone();
  const currency = useBusinessCurrency();
  const { canViewCommissionValues } = useCommissionPermissions();
  const { members, error: membersError, refetch: refetchMembers } = useMembers();
  const nameMethod = useNamePaymentMethod();

  const { payments } = sales;
  const words = useMemo((): SalesWords => {
    const memberNames = new Map(members?.map((member) => [member.userId, getMemberName(member)]));
    // A method of the business's own that has been deleted is known by its payments alone.
    const lines = payments?.flatMap((payment) => payment.payments ?? []) ?? [];
    const namedLines = lines.filter(
      (line) => line?.name && line.name !== line.paymentMethod && isPaidNow(line),
    );
    const methodNames = new Map(namedLines.map(({ name, paymentMethod }) => [paymentMethod, name]));
    const translate = (key: string) => translateName(t, key);
    return {
      t: translate,
      currency,
      timeZone,
      canViewCommissionValues,
      nameMember: (userId) => memberNames.get(userId),
      namePaymentMethod: (paymentMethod) =>
        nameMethod({ paymentMethod, name: methodNames.get(paymentMethod) }),
    };
  }, [t, timeZone, currency, canViewCommissionValues, members, nameMethod, payments]);

  // Without the names, the whole team would pass for people who have left.
  const hasMembers = members !== undefined;
  const value = useMemo(
    () => ({
      ...sales,
      words,
      hasAnswer: sales.hasAnswer && hasMembers,
      error: sales.error ?? (hasMembers ? undefined : (membersError ?? undefined)),
      refetch: () => Promise.all([sales.refetch(), hasMembers || refetchMembers()]),
    }),
    [sales, words, hasMembers, membersError, refetchMembers],
  );
  return <SalesDataContext value={value}>{children}</SalesDataContext>;
}
