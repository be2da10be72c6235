/*
 * Draws one customer as a card: avatar and name on top, then a list of facts, then tags. The facts
 * come from a hook as ready text with a column id each, and that id ties them to the visibility
 * settings of the table. Facts without text are dropped, so the card closes up instead of showing
 * gaps. The display mode changes only the size of the avatar and of the name here.
 */
import clsx from "clsx";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import { InitialsAvatar } from "../../../design-system/avatars/InitialsAvatar.tsx";
import { Badge } from "../../../design-system/badges/Badge.tsx";
import { CARD_GRID_SIZE } from "../../../design-system/collection/logic/CARD_GRID_SIZE.ts";
import type { CardOptions } from "../../../design-system/collection/table/CollectionForm.ts";
import { Icon } from "../../../design-system/icons/Icon.tsx";
import { Text } from "../../../design-system/typography/Text.tsx";
import styles from "./CustomerCard.module.css";
import { useCustomerFacts } from "./useCustomerFacts.ts";

export interface CustomerCardProps {
  customer: Customer;
  options: CardOptions;
}

/** Further ones are only counted. */
const MAX_CARD_TAGS = 3;

/** A customer at a glance. What is hidden in the table is not shown here either. */
export function CustomerCard({ customer, options: { columnVisibility, displayMode } }: CustomerCardProps) {
  // Missing tags count as an empty list, which leaves out the whole tag block. With five tags,
  // three are drawn and the last badge says "+2".
  const { customerName, tagsFull = [] } = customer;
  const isComfortable = displayMode === CARD_GRID_SIZE.COMFORTABLE;
  // Only an explicit false hides a column; one that the settings don't mention, or a card without
  // settings, counts as shown.
  const isShown = (columnId: string) => columnVisibility?.[columnId] !== false;
  // The ids returned by the hook must match those of the table columns, or hiding a column there
  // would leave its fact on the card.
  const facts = useCustomerFacts(customer).filter(({ columnId, text }) => text !== "" && isShown(columnId));
  return (
    <div className={styles.card}>
      <div className={styles.who}>
        <InitialsAvatar user={{ userFirstName: customerName }} size={isComfortable ? "large" : "medium"} />
        <Text $preset={isComfortable ? "h4" : "h5"} $clampTextRow={1}>
          {customerName || "-"}
        </Text>
      </div>
      <div className={styles.facts}>
        {facts.map(({ columnId, name, iconName, text, isLong }) => (
          <div key={columnId} title={`${name}: ${text}`} className={clsx(styles.fact, isLong && styles.long)}>
            <Icon iconName={iconName} size="small" color="subtle" />
            <Text $colorTheme="subtle" $clampTextRow={1}>
              {text}
            </Text>
          </div>
        ))}
      </div>
      {tagsFull.length > 0 && isShown("tagsFull") && (
        <div className={styles.tags}>
          {tagsFull.slice(0, MAX_CARD_TAGS).map(({ tagId, label }) => (
            <Badge key={tagId} size="xsmall" preset="neutral" label={label} />
          ))}
          {tagsFull.length > MAX_CARD_TAGS && (
            <Badge size="xsmall" preset="neutral" label={`+${tagsFull.length - MAX_CARD_TAGS}`} />
          )}
        </div>
      )}
    </div>
  );
}
