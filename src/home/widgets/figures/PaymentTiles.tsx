/*
 * Two tiles fed by the same payments reading: the sales of the last day and the customers served.
 * StatTile calls figure once there is data, so neither has to deal with a missing answer.
 */
import { getCurrencySymbol } from "../../../../rules/currencies.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { roundAmount } from "../../../core/money/formatMoney.ts";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";
import { useDashboardPayments } from "../../records/useDashboardPayments.ts";
import { StatTile } from "./StatTile.tsx";

/**
 * The last entry of days is the one shown. With no days at all the sales count as 0, so the tile
 * shows the currency symbol and 0 instead of failing.
 */
export function SalesTodayTile() {
  const symbol = getCurrencySymbol(useBusinessCurrency());
  return (
    <StatTile
      reading={useDashboardPayments()}
      // To the cent first: a sum of binary numbers may lie just below its half.
      figure={({ days }) => `${symbol} ${Math.round(roundAmount(days.at(-1)?.sales ?? 0))}`}
      i18nLabel="NetSalesToday"
      iconName="receipt"
      addAt={ROUTES.CHECKOUT_MENU}
      leadsTo={() => ({ path: ROUTES.REPORTS_SALES })}
    />
  );
}

export const CustomersServedTile = () => (
  <StatTile
    reading={useDashboardPayments()}
    figure={({ customersServed }) => customersServed}
    i18nLabel="CustomersServedThisMonth"
    iconName="customers"
    addAt={ROUTES.CUSTOMER_CREATE}
    leadsTo={() => ({ path: ROUTES.CUSTOMERS_LIST })}
  />
);
