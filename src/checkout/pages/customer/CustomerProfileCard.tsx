/*
 * Presents who the customer is: name, contact badges, tags and note, with a button that opens the
 * full profile beside the checkout. Lifetime spending and membership age sit in a popover behind
 * an info icon. Whether contacts may be shown is decided by one hook, which affects the phone
 * badge's text, its look and whether it can be clicked.
 */
import { useTranslation } from "react-i18next";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import { buildCustomerDetailsLink } from "../../../core/addresses/customerLinks.ts";
import { SETTINGS } from "../../../core/configuration/settings.ts";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { formatMoney } from "../../../core/money/formatMoney.ts";
import { DATE_FORMAT } from "../../../core/time/DATE_FORMAT.ts";
import { formatDistanceFromNow } from "../../../core/time/timeTexts.ts";
import { useDateLanguage } from "../../../core/time/useDateLanguage.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { useShouldHideCustomerContacts } from "../../../customers/records/useShouldHideCustomerContacts.ts";
import { useTag } from "../../../customers/records/useTag.ts";
import { Badge } from "../../../design-system/badges/Badge.tsx";
import { BadgeContainer } from "../../../design-system/badges/BadgeContainer.tsx";
import { Button } from "../../../design-system/buttons/Button.tsx";
import { GlassButton } from "../../../design-system/buttons/GlassButton.tsx";
import { IconButton } from "../../../design-system/buttons/IconButton.tsx";
import { PopoverCard } from "../../../design-system/popovers/PopoverCard.tsx";
import { PopoverTrigger } from "../../../design-system/popovers/PopoverTrigger.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";
import { Facts } from "../Facts.tsx";
import { openBeside } from "../openBeside.ts";
import styles from "./customer.module.css";

export interface CustomerProfileCardProps {
  customer: Customer;
}

export function CustomerProfileCard({ customer }: CustomerProfileCardProps) {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  // Shared by the two button variants so that they cannot drift apart. The const assertion keeps
  // the literal types that the size and icon props need.
  const profile = {
    $size: "small",
    iconName: "external",
    children: t("Profile"),
    onPress: () => openBeside(buildCustomerDetailsLink(customer.customerId)),
  } as const;
  return (
    <div className={styles.profile}>
      <div className={styles.spread}>
        <div className={styles.inRow}>
          <Text $preset="h2" $clampTextRow={2} role="heading" aria-level={3}>
            {customer.customerName || "-"}
          </Text>
          <PopoverTrigger
            placement="bottom start"
            trigger={<IconButton iconName="info" $size="small" aria-label={t("MoreInformation")} />}
          >
            <PopoverCard maxWidth="280px">
              <Insights customer={customer} />
            </PopoverCard>
          </PopoverTrigger>
        </div>
        {isSmallScreen ? <GlassButton {...profile} $showShadow /> : <Button {...profile} />}
      </div>
      <CustomerContactBadges customer={customer} />
      {customer.note && (
        <Text $colorTheme="subtle" $clampTextRow={2}>
          {customer.note}
        </Text>
      )}
    </div>
  );
}

/**
 * A missing sign-up date becomes 0, which is treated as unknown below. The default covers
 * undefined only.
 */
function Insights({
  customer: { totalSpentLifeTime, signedUpDate: timestamp = 0 },
}: CustomerProfileCardProps) {
  const { t } = useTranslation();
  const { formatTime } = useTimeZone();
  const locale = useDateLanguage();
  const fallback = t("NotAvailable");
  // Only a positive timestamp is formatted, otherwise 0 would appear as a date in 1970. The same
  // fallback text is passed on for the distance from now.
  const date = timestamp > 0 ? formatTime({ timestamp, format: DATE_FORMAT.LEGACY_DATE }) : fallback;
  // useBusinessCurrency is a hook called inside the list. That works because it runs on each
  // render in the same order, so it must not be moved into a condition.
  return (
    <Facts
      facts={[
        { i18nLabel: "LifetimeValue", value: formatMoney(totalSpentLifeTime, useBusinessCurrency()) },
        {
          i18nLabel: "MemberFor",
          value: (
            <>
              <Text>{formatDistanceFromNow({ timestamp, locale, fallback })}</Text>
              <Text $preset="subtitle">{t("JoinedOn", { date })}</Text>
            </>
          ),
        },
      ]}
    />
  );
}

function CustomerContactBadges({ customer: { birthday, customerPhoneNo, tags } }: CustomerProfileCardProps) {
  const { formatTime } = useTimeZone();
  const { getTagById } = useTag();
  // When contacts are hidden, the phone badge loses its chat link as well as its WhatsApp look,
  // because the link would contain the full number.
  const { shouldHideContacts, maskPhoneIfNeeded } = useShouldHideCustomerContacts();
  // Tag ids that resolve to no tag or to no English text are dropped, and the Set merges equal
  // texts, which also keeps the badge keys unique. Three ids giving "VIP", nothing and "VIP" end
  // up as one badge.
  const tagTexts = new Set(tags?.flatMap((tagId) => getTagById(tagId)?.text?.en || []));
  // Everything but digits and plus signs is removed, so "+00 12-34" becomes "+001234". Without a
  // phone number the address is meaningless, but the badge that uses it is not rendered then.
  const chat = `${SETTINGS.whatsappChat}/${customerPhoneNo?.replace(/[^\d+]/g, "")}`;
  // The birthday is converted with Boolean because React would print a bare 0, whereas false
  // renders nothing.
  return (
    <BadgeContainer>
      {Boolean(birthday) && (
        <Badge
          size="small"
          preset="information"
          iconName="birthday"
          label={formatTime({ timestamp: birthday, format: DATE_FORMAT.LEGACY_DATE })}
        />
      )}
      {customerPhoneNo && (
        <Badge
          size="small"
          preset={shouldHideContacts ? "information" : "whatsapp"}
          iconName={shouldHideContacts ? "phone" : "whatsapp"}
          label={maskPhoneIfNeeded(customerPhoneNo)}
          onClick={shouldHideContacts ? undefined : () => openBeside(chat)}
        />
      )}
      {[...tagTexts].map((text) => (
        <Badge key={text} size="small" preset="brand" label={text} />
      ))}
    </BadgeContainer>
  );
}
