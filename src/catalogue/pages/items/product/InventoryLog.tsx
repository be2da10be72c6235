/*
 * Shows the stock history of the product that is open in the surrounding form. InventoryLog takes
 * the first entries of the form's productHistory and draws an Entry for each; the toggle switches
 * between a short and a longer list. An Entry looks up the member, turns the record into lines of
 * text with listInventoryLines, and adds a link where there is a payment to go to.
 */
import { useState } from "react";
import { useWatch } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { Product, ProductHistoryEntry } from "../../../../../contracts/records/Product.ts";
import { getMemberName } from "../../../../../rules/getMemberName.ts";
import { buildPaymentDetailsLink } from "../../../../core/addresses/recordLinks.ts";
import { useAppContext } from "../../../../core/session/AppContext.ts";
import { DATE_FORMAT } from "../../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../../core/time/useTimeZone.ts";
import { UserAvatar } from "../../../../design-system/avatars/UserAvatar.tsx";
import { LinkButton } from "../../../../design-system/buttons/LinkButton.tsx";
import { ColoredList } from "../../../../design-system/display/ColoredList.tsx";
import { EmptyState } from "../../../../design-system/display/EmptyState.tsx";
import { Icon } from "../../../../design-system/icons/Icon.tsx";
import { Link } from "../../../../design-system/links/Link.tsx";
import { Text } from "../../../../design-system/typography/Text.tsx";
import { formatPaymentId } from "../../../../payments/records/paymentTexts.ts";
import { useMembers } from "../../../../team/records/useMembers.ts";
import styles from "./InventoryLog.module.css";
import { listInventoryLines, parseHistoryCreatedAt } from "./inventoryLines.ts";

/**
 * The longer list has a limit as well: of 30 entries, 5 are shown at first and 20 after expanding.
 * With 5 or fewer there is no toggle.
 */
const SHOWN = { collapsed: 5, expanded: 20 };

/** Who took, returned and counted a product, newest first. */
export function InventoryLog() {
  const { t } = useTranslation();
  const [isExpanded, setExpanded] = useState(false);
  // Nothing is sorted here, so "newest first" rests on the order in which the form holds the
  // entries. A product without a history counts as an empty list and shows the empty state.
  const history = useWatch<Product, "productHistory">({ name: "productHistory" }) ?? [];
  const shown = history.slice(0, isExpanded ? SHOWN.expanded : SHOWN.collapsed);
  return (
    <>
      <Text $preset="h5">{t("InventoryLog")}</Text>
      {shown.length === 0 ? (
        <EmptyState title={t("NoHistory")} />
      ) : (
        // Sales that are voided together share their second, but no two find and leave the same stock.
        <ColoredList items={shown.map((entry) => <Entry key={JSON.stringify(entry)} entry={entry} />)} />
      )}
      {history.length > SHOWN.collapsed && (
        <LinkButton
          $color="brand"
          $removePaddings
          className={styles.toggle}
          onPress={() => setExpanded(!isExpanded)}
        >
          {t(isExpanded ? "ShowLess" : "ShowMore")}
        </LinkButton>
      )}
    </>
  );
}

/**
 * Draws one history record. The text of a line serves as its key, so the lines of one record have
 * to differ from each other. A line with a change shows its two values with an arrow between them.
 */
function Entry({ entry }: { entry: ProductHistoryEntry }) {
  const { t } = useTranslation();
  const { branches } = useAppContext();
  const { formatTime } = useTimeZone();
  const { getMemberById, isLoading } = useMembers();
  // May find nobody. While the members load, a non-breaking space holds the place of the name, so
  // that the general "some member" text does not flash up first; after that, this text stands for
  // a member who was not found.
  const member = getMemberById(entry.createdBy);
  // The branches may not be there yet, in which case the lines are made from an empty list.
  const lines = listInventoryLines(entry, branches ?? [], t);
  // Ends up falsy, and hides the link, in three cases: the record gave no lines, its action is an
  // overwrite of the stock, or it has no payment id. The link thus never stands alone under a name
  // without any text.
  const paymentId = lines.length > 0 && entry.action !== "stock-overwrite" && entry.paymentId;
  return (
    <div className={styles.entry}>
      <UserAvatar user={member ?? undefined} size="small" />
      <div className={styles.body}>
        <div className={styles.head}>
          <Text $preset="h5">{member ? getMemberName(member) : isLoading ? "\u00a0" : t("SomeMember")}</Text>
          <Text $preset="pSmall" $colorTheme="subtle">
            {formatTime({
              timestamp: parseHistoryCreatedAt(entry.createdAt),
              format: DATE_FORMAT.FRIENDLY_DATE_TIME_3,
            })}
          </Text>
        </div>
        {lines.map(({ text, change }) => (
          <Text key={text}>
            {text}{" "}
            {change && (
              <span className={styles.change}>
                ( {change[0]} <Icon iconName="forward" size="small" /> {change[1]} )
              </span>
            )}
          </Text>
        ))}
        {paymentId && (
          <Text $preset="pSmall" $colorTheme="subtle">
            {t("GoToPayment")}:&nbsp;
            <Link href={buildPaymentDetailsLink({ id: paymentId })}>{formatPaymentId(paymentId)}</Link>
          </Text>
        )}
      </div>
    </div>
  );
}
