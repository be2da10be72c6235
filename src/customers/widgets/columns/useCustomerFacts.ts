/*
 * Turns one customer record into an ordered list of labelled texts with icons and leaves the
 * drawing to its caller. Email and phone number go through the masking helpers, the birthday
 * through the time zone's formatter, and the amounts through formatMoney. A fact that is not known
 * keeps its place with an empty text, so the list has the same entries in the same order for each
 * customer.
 */
import { useTranslation } from "react-i18next";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import { DEFAULT_CURRENCY } from "../../../../rules/currencies.ts";
import { formatMoney } from "../../../core/money/formatMoney.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import type { IconName } from "../../../design-system/icons/ICON_REGISTRY.ts";
import { useShouldHideCustomerContacts } from "../../records/useShouldHideCustomerContacts.ts";
import { getGenderOptions } from "../form/getGenderOptions.ts";

interface CustomerFact {
  /** The table's column with the same fact. */
  columnId: string;
  name: string;
  iconName: IconName;
  /** Empty for what is not known. */
  text: string;
  /** Needs a line for itself. */
  isLong?: boolean;
}

/**
 * Holds only the values with an icon of their own. Looking up another one, such as
 * "preferNotToSay", gives undefined in spite of the type, so the gender fact falls back to the
 * "gender" icon.
 */
const GENDER_ICONS: Record<string, IconName> = { male: "male", female: "female" };

/** What a card says about a customer, in its order. */
export function useCustomerFacts(customer: Customer): CustomerFact[] {
  const { t } = useTranslation();
  const { formatTime } = useTimeZone();
  // Both are called only for a value that is there, so a missing email stays empty.
  const { maskEmailIfNeeded, maskPhoneIfNeeded } = useShouldHideCustomerContacts();
  // Chosen once, so that balance, credit and lifetime value share a currency, even with no
  // business loaded.
  const currency = useAppContext().business?.currency ?? DEFAULT_CURRENCY;
  // rewardPts gets no default here: its text uses `??`, so 0 points read "0" and only a missing
  // count is left empty.
  const { customerEmail, customerPhoneNo, birthday, gender = "", rewardPts, note = "" } = customer;
  return [
    {
      columnId: "customerEmail",
      name: t("Email"),
      iconName: "email",
      text: customerEmail ? maskEmailIfNeeded(customerEmail) : "",
      isLong: true,
    },
    {
      columnId: "customerPhoneNo",
      name: t("PhoneNo"),
      iconName: "phone",
      text: customerPhoneNo ? maskPhoneIfNeeded(customerPhoneNo) : "",
    },
    {
      columnId: "birthday",
      name: t("Birthday"),
      iconName: "birthday",
      text: birthday ? formatTime({ timestamp: birthday, format: DATE_FORMAT.LEGACY_DATE }) : "",
    },
    {
      columnId: "gender",
      name: t("Gender"),
      iconName: GENDER_ICONS[gender] ?? "gender",
      text: getGenderOptions(t).find(({ value }) => value === gender)?.label ?? "",
    },
    {
      columnId: "balance",
      name: t("Balance"),
      iconName: "balance",
      text: formatMoney(customer.balance, currency),
    },
    {
      columnId: "credit",
      name: t("Credit"),
      iconName: "credit",
      text: formatMoney(customer.credit, currency),
    },
    { columnId: "rewardPts", name: t("RewardPts"), iconName: "rewardPts", text: String(rewardPts ?? "") },
    {
      columnId: "totalSpentLifeTime",
      name: t("LifetimeValue"),
      iconName: "payments",
      text: formatMoney(customer.totalSpentLifeTime, currency),
    },
    { columnId: "description", name: t("Remarks"), iconName: "note", text: note, isLong: true },
  ];
}
