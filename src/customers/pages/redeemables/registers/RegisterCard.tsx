/*
 * Draws one held credit or voucher as a compact card with its name, its customer and, for credits
 * only, badges. RegisterPage hands it to the collection as the card form of a record.
 */
import { useTranslation } from "react-i18next";
import { Stack } from "../../../../design-system/layout/Stack.tsx";
import { Text } from "../../../../design-system/typography/Text.tsx";
import { isCredit, nameRedeemable, type Redeemable } from "../../../records/redeemables/redeemableFacts.ts";
import { RedeemableBadges } from "../../../widgets/redeemables/RedeemableBadges.tsx";
import styles from "./RegisterCard.module.css";

export interface RegisterCardProps {
  held: Redeemable;
}

/**
 * A missing or empty customer name becomes "-", so the second row still has text.
 */
export function RegisterCard({ held }: RegisterCardProps) {
  const { t } = useTranslation();
  return (
    <Stack $size="S_50" className={styles.card}>
      <Text $preset="h5" $clampTextRow={2}>
        {nameRedeemable(held, t)}
      </Text>
      <Text $colorTheme="subtle" $clampTextRow={1}>
        {held.customerName || "-"}
      </Text>
      {isCredit(held) && <RedeemableBadges held={held} />}
    </Stack>
  );
}
