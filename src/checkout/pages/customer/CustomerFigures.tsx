/*
 * Sums up a customer in figures: balance, credit and reward points, followed by counts of
 * payments, bookings and history that open the matching views. Balance, credit, points and history
 * come from the customer record and share the store's loading flag, while payments and bookings
 * are queried separately and carry their own. The buttons only call checkout store actions, so
 * this code changes no amounts itself.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { formatMoney } from "../../../core/money/formatMoney.ts";
import { useCanUserAccessThisPage } from "../../../core/permissions/useAccess.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { roundedNumberOr } from "../../../core/values/numbers.ts";
import { addUpCredit } from "../../../customers/records/redeemables/addUpCredit.ts";
import { useCustomerBookings } from "../../../customers/records/useCustomerBookings.ts";
import { useCustomerPayments } from "../../../customers/records/useCustomerPayments.ts";
import { CreditBreakdown } from "../../../customers/widgets/storedValue/CreditBreakdown.tsx";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { LinkButton } from "../../../design-system/buttons/LinkButton.tsx";
import { Spinner } from "../../../design-system/loader/Spinner.tsx";
import { ResponsivePopover } from "../../../design-system/popovers/ResponsivePopover.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";
import { useCheckoutActions, useCheckoutStore } from "../store/useCheckoutStore.ts";
import type { CustomerViewProps } from "./CustomerViewProps.ts";
import styles from "./customer.module.css";

/** What the customer holds, and how much there is to look back at. */
export function CustomerFigures({ customer, at }: CustomerViewProps) {
  const { t } = useTranslation();
  const actions = useCheckoutActions();
  const currency = useBusinessCurrency();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const isLoading = useCheckoutStore((state) => state.isCustomerDetailsLoading);
  // Page access decides twice: without it the query is not enabled, and the count is not rendered
  // either.
  const seesPayments = useCanUserAccessThisPage({ href: ROUTES.PAYMENTS }).canView;
  const seesBookings = useCanUserAccessThisPage({ href: ROUTES.APPOINTMENTS }).canView;
  const payments = useCustomerPayments({ ...at, enabled: seesPayments });
  const bookings = useCustomerBookings({ ...at, enabled: seesBookings });
  // The time zone goes into the sum along with the customer. The result supplies the total, all
  // packages for the breakdown and the active ones for the count in the label.
  const credit = addUpCredit(customer, useTimeZone().timeZone);

  // Without packages there is nothing to break down, so the label is plain text. Otherwise it
  // opens a popover, and its number is the active packages plus one for the customer's default
  // credit: two active packages give 3, and packages that are all inactive give 1.
  const creditLabel =
    credit.packages.length === 0 ? (
      t("Credit")
    ) : (
      <ResponsivePopover
        placement="bottom start"
        width={320}
        isMobile={isSmallScreen}
        drawerHeight={0.8}
        bodyStyle={{ padding: 16 }}
        trigger={
          <LinkButton $removePaddings $size="small" $preset="subtitle" $colorTheme="subtle">
            {`${t("Credit")} (${credit.active.length + 1})`}
          </LinkButton>
        }
      >
        <CreditBreakdown defaultCredit={customer.credit} packages={credit.packages} currency={currency} />
      </ResponsivePopover>
    );

  // The payments and bookings results are spread into Count, so their totalCount, isLoading and
  // isError must keep the names used in CountProps.
  return (
    <div className={styles.figures}>
      <Figure
        label={t("Balance")}
        value={formatMoney(customer.balance, currency)}
        isLoading={isLoading}
        topUp={{ name: t("BalanceRepayment"), open: actions.onCustomerBalanceCardClicked }}
      />
      <Figure
        label={creditLabel}
        value={formatMoney(credit.total, currency)}
        isLoading={isLoading}
        topUp={{ name: t("TopUpCredit"), open: actions.onCustomerCreditCardClicked }}
      />
      <Figure label={t("RewardPts")} value={roundedNumberOr(customer.rewardPts)} isLoading={isLoading} />
      <div className={styles.counts}>
        {seesPayments && (
          <Count label={t("Payments")} {...payments} open={actions.onCustomerPastPaymentsCardClicked} />
        )}
        {seesBookings && (
          <Count label={t("Bookings")} {...bookings} open={actions.onCustomerPastBookingCardClicked} />
        )}
        <Count
          label={t("History")}
          totalCount={customer.history?.length ?? 0}
          isLoading={isLoading}
          open={actions.onCustomerHistoryCardClicked}
        />
      </div>
    </div>
  );
}

interface FigureProps {
  /**
   * Either a string, which Figure styles itself, or a ready element such as the credit popover,
   * which is rendered as it is.
   */
  label: ReactNode;
  value: string | number;
  isLoading: boolean;
  /**
   * Left out for reward points, which then get no plus button. The name labels a button that shows
   * only an icon.
   */
  topUp?: { name: string; open: () => void };
}

/**
 * The spinner replaces only the value, so the label and the top-up button stay usable while
 * details load.
 */
function Figure({ label, value, isLoading, topUp }: FigureProps) {
  return (
    <div className={styles.figure}>
      <div className={styles.figureWords}>
        {typeof label === "string" ? <Text $preset="subtitle">{label}</Text> : label}
        {isLoading ? <Spinner /> : <Text $preset="h4">{value}</Text>}
      </div>
      {topUp && (
        <IconButton iconName="plus" $color="brand" buttonName={topUp.name} onPress={() => topUp.open()} />
      )}
    </div>
  );
}

interface CountProps {
  label: string;
  totalCount: number;
  isLoading: boolean;
  /**
   * Optional because the history count comes from the customer record and has no query of its own
   * that could fail.
   */
  isError?: boolean;
  open: () => void;
}

/**
 * While loading, a spinner stands in for the link, so the view cannot be opened from here until
 * the count has settled.
 */
function Count({ label, totalCount, isLoading, isError, open }: CountProps) {
  // A failed read shows a dash, since a zero would claim that the customer has none. The link
  // still opens the view.
  const value = isError ? "-" : String(totalCount);
  return (
    <div className={styles.figureWords}>
      <Text $preset="subtitle">{label}</Text>
      {isLoading ? (
        <Spinner />
      ) : (
        <LinkButton
          $linkVariant="with-arrow"
          $removePaddings
          $size="small"
          $preset="h4"
          aria-label={`${label}: ${value}`}
          onPress={() => open()}
        >
          {value}
        </LinkButton>
      )}
    </div>
  );
}
