/*
 * Shows who the customer is: avatar, name, contact details, birthday and tags. The pieces read the
 * same details context for themselves, so little is passed down between them. While the record
 * loads, placeholders take the place of the name and facts, and the tags are left out. Email and
 * phone pass through the masking functions before they are shown.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import { DATE_FORMAT } from "../../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../../core/time/useTimeZone.ts";
import { CustomerInitialsAvatar } from "../../../../design-system/avatars/CustomerInitialsAvatar.tsx";
import { Badge } from "../../../../design-system/badges/Badge.tsx";
import { IconButton } from "../../../../design-system/buttons/IconButton.tsx";
import type { IconName } from "../../../../design-system/icons/ICON_REGISTRY.ts";
import { Icon } from "../../../../design-system/icons/Icon.tsx";
import { Skeleton } from "../../../../design-system/loader/Skeleton.tsx";
import { Text } from "../../../../design-system/typography/Text.tsx";
import { useShouldHideCustomerContacts } from "../../../records/useShouldHideCustomerContacts.ts";
import { CUSTOMER_DETAILS_MODAL } from "../createCustomerDetailsStore.ts";
import { useCustomerDetails } from "../useCustomerDetails.ts";
import styles from "./header.module.css";

export function CustomerProfileHeader() {
  const { formatTime } = useTimeZone();
  const { customer, isLoading } = useCustomerDetails();
  const { maskEmailIfNeeded, maskPhoneIfNeeded } = useShouldHideCustomerContacts();
  // The customer may still be null here, so this can run without a timestamp; Fact shows a
  // placeholder instead of the result while loading.
  const birthday = formatTime({ timestamp: customer?.birthday, format: DATE_FORMAT.LEGACY_DATE });
  return (
    <div className={styles.profile}>
      <CustomerInitialsAvatar customerName={customer?.customerName} isLoading={isLoading} />
      <div className={styles.facts}>
        {isLoading ? (
          <Skeleton size="xlarge" skeletonWidthPercentage={60} />
        ) : (
          <Text $preset="h4" $clampTextRow={2} title={customer?.customerName} role="heading" aria-level={2}>
            {customer?.customerName}
          </Text>
        )}
        <Fact iconName="email">
          {wrapBeforeHost(maskEmailIfNeeded(customer?.customerEmail || undefined))}
        </Fact>
        <Fact iconName="phone">{maskPhoneIfNeeded(customer?.customerPhoneNo || undefined)}</Fact>
        <Fact iconName="birthday">{birthday}</Fact>
        <TagBadges />
      </div>
    </div>
  );
}

/** An address that is too long for its line is parted where it is still easy to read. */
function wrapBeforeHost(email = "") {
  const at = email.lastIndexOf("@");
  if (at < 0) return email;
  return (
    <>
      {email.slice(0, at)}
      <wbr />
      {email.slice(at)}
    </>
  );
}

/**
 * Asks for the loading state itself, so callers can pass values worked out from a missing customer
 * without them being seen.
 */
function Fact({ iconName, children }: { iconName: IconName; children: ReactNode }) {
  const { isLoading } = useCustomerDetails();
  return (
    <div className={styles.fact}>
      <Icon iconName={iconName} size="small" color="subtle" />
      {isLoading ? <Skeleton size="medium" skeletonWidthPercentage={40} /> : <Text>{children}</Text>}
    </div>
  );
}

function TagBadges() {
  const { t } = useTranslation();
  const { customer, canEdit, store } = useCustomerDetails();
  // Must come before the destructuring below, which would throw on null.
  if (!customer) return null;
  // A record without this field counts as having no tags, and then the word "Tags" stands beside
  // the edit button for those who may edit.
  const { tagsFull = [] } = customer;
  return (
    <div className={styles.tags}>
      {canEdit && tagsFull.length === 0 && <Text $colorTheme="subtle">{t("Tags")}</Text>}
      {tagsFull.map(({ tagId, label }) => (
        <Badge key={tagId} preset="inverted" label={label} />
      ))}
      {canEdit && (
        <IconButton
          iconName="edit"
          $size="small"
          $color="subtle"
          aria-label={t("EditFieldd", { field: t("Tags") })}
          onPress={() => store.getState().onActiveModalUpdated(CUSTOMER_DETAILS_MODAL.TAGS)}
        />
      )}
    </div>
  );
}
